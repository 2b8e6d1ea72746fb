// Runs each benchmark in a process of its own, so that none finds what another has left behind.
#include <benchmark/benchmark.h>

#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <string>
#include <vector>

namespace {

// The rows of one table, though each process adds its own.
class Rows final : public benchmark::ConsoleReporter {
 public:
  // The row with the head prints the column titles; the others claim to have printed them already.
  // The fixed name width lines up the columns, since no process knows the names of the others.
  explicit Rows(bool head) : ConsoleReporter(OO_None), head_(head) {}
  bool ReportContext(const Context&) override {
    name_field_width_ = 60;
    printed_header_ = !head_;
    return true;
  }

 private:
  bool head_;
};

// The lines come without their line breaks. A line over 999 characters would arrive in pieces, and
// a command that can't be started gives an empty list.
std::vector<std::string> output_lines(const std::string& command) {
  std::vector<std::string> lines;
  std::FILE* const output = popen(command.c_str(), "r");
  char line[1000];
  while (output && std::fgets(line, sizeof line, output)) lines.emplace_back(line, std::strcspn(line, "\n"));
  if (output) pclose(output);
  return lines;
}

std::string quoted(std::string text) {
  // Closes the quotes, adds an escaped one and opens them again, so it's becomes 'it'\''s'. The
  // step of 4 passes over what was put in, or its quotes would be found again without end.
  for (std::size_t at = 0; (at = text.find('\'', at)) != text.npos; at += 4) text.replace(at, 1, "'\\''");
  return "'" + text + "'";
}

}  // namespace

// The program calls itself. Without BENCH_ROW it lists the benchmarks and starts a process for
// each; with it, it is such a process and runs what its filter lets through.
int main(int count, char** words) {
  const char* const place = std::getenv("BENCH_ROW");
  if (place) {
    Rows rows(std::string(place) == "0");
    benchmark::Initialize(&count, words);
    benchmark::RunSpecifiedBenchmarks(&rows);
    return 0;
  }
  std::string program;
  for (int i = 0; i < count; ++i) program += quoted(words[i]) + " ";
  int row = 0;
  // The listing needs BENCH_ROW too, or it would start listings in turn. The filter is anchored at
  // both ends because one name can begin another, as with arguments 1 and 10.
  for (const std::string& name : output_lines("BENCH_ROW=0 " + program + "--benchmark_list_tests=true 2>/dev/null"))
    if (std::system(("BENCH_ROW=" + std::to_string(row++) + " " + program +
                     quoted("--benchmark_filter=^" + name + "$") + " 2>/dev/null")
                        .c_str()) != 0)
      std::printf("%s has failed\n", name.c_str());
}
