#include "storage/file_store.h"

#include <algorithm>
#include <array>
#include <fstream>

#include "core/file.h"
#include "core/log.h"
#include "core/record.h"

// The line: entries joined by " ; ", each "key : text : type". In key and text, ":" and ";" have a "\" in front.

namespace {

constexpr std::string_view between_entries = " ; ", between_parts = " : ", text_type = "text";
constexpr std::array types{text_type, std::string_view("int"), std::string_view("bool"), std::string_view("float")};

bool is_mark(char c) { return c == ':' || c == ';'; }

void append_escaped(std::string& line, std::string_view text) {
  for (const char c : text) {
    if (is_mark(c)) line += '\\';
    line += c == '\n' ? '\r' : c;  // a second line would be lost
  }
}

std::string unescaped(std::string_view text) {
  std::string result;
  result.reserve(text.size());
  for (std::size_t i = 0; i < text.size(); ++i)
    if (text[i] != '\\' || i + 1 == text.size() || !is_mark(text[i + 1])) result += text[i];
  return result;
}

std::vector<std::string> split(std::string text, std::string_view mark) {
  return PubF::getData2(text.append(mark), mark);
}

}  // namespace

FileStore::FileStore(std::string path) : path_(std::move(path)) {
  std::string line;
  std::ifstream file(path_, std::ios::binary);
  std::getline(file, line);
  for (auto& entry : split(std::move(line), between_entries)) {
    const auto parts = split(std::move(entry), between_parts);
    if (parts.size() < 3) continue;
    if (parts.size() > 3) log_line("A stored entry has " + PubF::CStr(parts.size()) + " parts");
    const bool known = std::ranges::find(types, parts[2]) != types.end();
    if (!known) log_line("A stored entry has the unknown type " + parts[2]);
    texts_[unescaped(parts[0])] = known ? unescaped(parts[1]) : "";
  }
}

std::string FileStore::get(std::string_view key) const {
  const auto found = texts_.find(key);
  return found == texts_.end() ? "" : found->second;
}

std::vector<std::string> FileStore::keys() const {
  std::vector<std::string> all;
  for (const auto& [key, text] : texts_) all.push_back(key);
  return all;
}

void FileStore::set(std::string_view key, std::string_view text) {
  texts_.insert_or_assign(std::string(key), std::string(text));
  changed_ = true;
}

void FileStore::remove(std::string_view key) {
  const auto found = texts_.find(key);
  if (found == texts_.end()) return;
  texts_.erase(found);
  changed_ = true;
}

void FileStore::remove_all() {
  texts_.clear();
  changed_ = true;
}

bool FileStore::save() {
  if (!changed_ || path_.empty()) return true;
  std::string line;
  for (const auto& [key, text] : texts_) {
    if (!line.empty()) line += between_entries;
    append_escaped(line, key);
    line += between_parts;
    append_escaped(line, text);
    line.append(between_parts).append(text_type);
  }
  changed_ = !replace_file(path_, line += '\n');
  if (changed_) log_line("The file " + path_ + " cannot be written");
  return !changed_;
}
