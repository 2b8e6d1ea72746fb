#include "engine/platform/preferences.h"

#include <charconv>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <map>

#include "core/file.h"
#include "core/log.h"

// The file holds each text as "name's length, blank, text's length, line end, name, text, line end".

namespace {

std::map<std::string, std::string, std::less<>> texts;
std::filesystem::path file;
bool changed = false;

std::size_t read_number(std::string_view data, std::size_t& at, char behind) {
  std::size_t number = 0;
  const auto [end, error] = std::from_chars(data.data() + at, data.data() + data.size(), number);
  const auto stop = static_cast<std::size_t>(end - data.data());
  if (error != std::errc{} || stop >= data.size() || data[stop] != behind) throw std::out_of_range("number");
  at = stop + 1;
  return number;
}

std::string read_text(std::string_view data, std::size_t& at, std::size_t size) {
  if (size > data.size() - at) throw std::out_of_range("text");
  at += size;
  return std::string(data.substr(at - size, size));
}

void read_all(std::string_view data) {
  for (std::size_t at = 0; at < data.size();) {
    const std::size_t key_size = read_number(data, at, ' ');
    const std::size_t text_size = read_number(data, at, '\n');
    std::string key = read_text(data, at, key_size);
    std::string text = read_text(data, at, text_size);
    if (read_text(data, at, 1) != "\n") throw std::out_of_range("end");
    texts[std::move(key)] = std::move(text);
  }
}

}  // namespace

void Preferences::open(std::string_view folder) {
  file = std::filesystem::path(folder) / "kept_texts";
  texts.clear();
  changed = false;
  std::ifstream in(file, std::ios::binary);
  const std::string data{std::istreambuf_iterator<char>(in), {}};
  try {
    read_all(data);
  } catch (const std::out_of_range&) {
    // What could be read stays; the whole file is put aside, since the next save would end it.
    log_line("The kept texts are damaged; a copy stands beside them");
    std::error_code ignored;
    std::filesystem::copy_file(file, file.string() + ".damaged", std::filesystem::copy_options::overwrite_existing,
                               ignored);
  }
}

std::string Preferences::get(std::string_view key, std::string_view otherwise) {
  const auto found = texts.find(key);
  return found == texts.end() ? std::string(otherwise) : found->second;
}

void Preferences::set(std::string_view key, std::string_view text) {
  texts.insert_or_assign(std::string(key), std::string(text));
  changed = true;
}

bool Preferences::has(std::string_view key) { return texts.contains(key); }

std::vector<std::string> Preferences::keys() {
  std::vector<std::string> all;
  for (const auto& [key, text] : texts) all.push_back(key);
  return all;
}

void Preferences::remove(std::string_view key) {
  const auto found = texts.find(key);
  if (found == texts.end()) return;
  texts.erase(found);
  changed = true;
}

void Preferences::remove_all() {
  texts.clear();
  changed = true;
}

bool Preferences::save() {
  if (!changed || file.empty()) return true;
  std::string data;
  for (const auto& [key, text] : texts)
    data += std::to_string(key.size()) + ' ' + std::to_string(text.size()) + '\n' + key + text + '\n';
  changed = !replace_file(file.string(), data);
  if (changed) log_line("The kept texts cannot be saved to " + file.string());
  return !changed;
}
