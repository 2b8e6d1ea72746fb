/*
 * Measures how long 1,000 stored mails take to load. The mails are first built in gMAS and saved
 * through SaveDataF, then their entries are copied in plain form into a separate FileStore. The
 * timed loop opens that file, and reads the list and the mails back through SaveDataF.
 */
#include <benchmark/benchmark.h>

#include <filesystem>

#include "core/scrambler.h"
#include "state/mail.h"
#include "storage/file_store.h"
#include "storage/mail.h"
#include "storage/save_data.h"

namespace {

// The mailbox as the game loads it: the store file, the list, then every mail.
void mailbox_of_1000_load(benchmark::State& state) {
  const auto path = std::filesystem::temp_directory_path() / "mailbox_bench";
  for (int id = 1; id <= 1000; ++id) {
    const int row = MailF::gMAS.add();
    MailF::gMASID[row] = id;
    MailF::gMASTitle[row] = "A mail of the usual length";
    MailF::gMASText[row] = std::string(400, 'x') + "\r" + std::string(100, 'y');
    MailF::gMASFromUserName[row] = "李小龍";
    SaveDataF::SaveMailSystemDetail(row);
  }
  SaveDataF::SaveMailSystemList();
  {
    // The block ends the writing store before the timed loop opens the same path.
    FileStore store(path);
    for (int id = 1; id <= 1000; ++id) {
      const auto key = "MD" + PubF::CStr(id);
      store.set(key, SaveDataF::get_plain(key));
    }
    store.save();
  }
  for (auto _ : state) {
    const FileStore store(path);
    benchmark::DoNotOptimize(store.has("MD1"));
    SaveDataF::getMailSystemList();
    // Row 0 is left out, as rows count from 1.
    for (int row = 1; row < MailF::gMAS.size(); ++row) SaveDataF::getMailSystemDetail(row);
  }
  std::filesystem::remove(path);
}
BENCHMARK(mailbox_of_1000_load)->Unit(benchmark::kMillisecond);

}  // namespace
