#include "storage/file_store.h"

#include <gtest/gtest.h>
#include <sys/stat.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "core/log.h"

namespace fs = std::filesystem;

class Store : public testing::Test {
 protected:
  void SetUp() override {
    fs::remove_all(folder);
    fs::create_directories(folder);
  }
  void TearDown() override { fs::remove_all(folder); }

  const std::string folder = testing::TempDir() + "store_" + std::to_string(getpid());
  const std::string path = folder + "/saved";
};

TEST_F(Store, GivesEveryTextBack) {
  const std::pair<std::string, std::string> entries[] = {{"plain", "text"},
                                                         {"6/12/S", "~1~2~3/"},
                                                         {"a : b", " : "},
                                                         {"c ; d", " ; "},
                                                         {"e", "\\:"},
                                                         {"f", "\\;\\\\:;"},
                                                         {"g", ""},
                                                         {"h", " "},
                                                         {"i", "ends in \\"},
                                                         {"", "no key"},
                                                         {"j", "two\rlines\r"},
                                                         {":", ";"},
                                                         {"k", " blanks  "},
                                                         {"李", "\x1f\x1d中\x1e"},
                                                         {"l", ": : ; ;"}};
  FileStore store(path);
  for (const auto& [key, text] : entries) store.set(key, text);
  store.set("gone", "x");
  store.remove("gone");
  store.save();
  const FileStore loaded(path);
  for (const auto& [key, text] : entries) {
    EXPECT_TRUE(loaded.has(key)) << key;
    EXPECT_EQ(loaded.get(key), text) << key;
  }
  EXPECT_FALSE(loaded.has("gone"));
  struct stat info {};
  stat(path.c_str(), &info);
  EXPECT_EQ(info.st_mode & 0777, 0600u);
}

TEST_F(Store, ReadsWhatItCanOfADamagedFile) {
  std::ofstream(path) << "a : 1 : text ; b : 2 ;  ; c : 3 : text : more ; d : 4 : other ; e : 5 : int\nf : 6 : text\n";
  const FileStore store(path);
  EXPECT_EQ(store.get("a") + store.get("c") + store.get("e"), "135");
  EXPECT_EQ(store.get("d") + store.get("f"), "");
  EXPECT_FALSE(store.has("b"));
}

TEST_F(Store, TriesAgainWhenTheFileCannotBeWritten) {
  FileStore store(folder + "/later/saved");
  const auto lines = logged().size();
  store.save();  // nothing has changed
  EXPECT_EQ(logged().size(), lines);
  store.set("a", "1");
  store.save();
  EXPECT_NE(logged().back().find("later/saved"), std::string::npos);
  fs::create_directories(folder + "/later");
  store.save();
  EXPECT_EQ(FileStore(folder + "/later/saved").get("a"), "1");
}
