// Named texts in a table that is kept as one line of a text file.
#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

class FileStore {
 public:
  explicit FileStore(std::string path);  // loads the file; "": nothing is kept

  std::string get(std::string_view key) const;  // "" for a missing one
  void set(std::string_view key, std::string_view text);
  bool has(std::string_view key) const { return texts_.contains(key); }
  std::vector<std::string> keys() const;
  void remove(std::string_view key);
  void remove_all();
  bool save();  // if anything has changed; false when it could not

 private:
  std::string path_;
  std::map<std::string, std::string, std::less<>> texts_;
  bool changed_ = false;
};
