/*
 * Fetches a picture on a thread of its own and hands it to the main thread through an atomic
 * state. The constructor starts a worker that shares the Fetch with the WebPicture; run downloads
 * and decodes, and its store to state tells that take may read the pixels. libcurl is loaded at
 * run time and called through the pointers in curl. Finished threads are joined when a later fetch
 * starts, the rest by WebPictures::stop, which raises ending so that perform leaves its loop.
 */
#include "engine/pictures/web_picture.h"

#include <SDL.h>
#include <curl/curl.h>
#include <dlfcn.h>

#include <atomic>
#include <optional>
#include <string>
#include <thread>
#include <vector>

#include "engine/pictures/image_file.h"

struct WebPicture::Fetch {
  std::string address;
  Pixels pixels;                       // the worker's until the state changes, then the main thread's
  std::atomic<State> state = loading;  // the worker's last word
  void run();
};

namespace {

constexpr std::size_t largest_file = 8 << 20;
constexpr long longest = 20;  // seconds

// The library is loaded for the first picture. With the thirty that it needs in turn, it would double the time that
// every start of the game, and of a test, takes to load.
class Curl {
  void* const library_ = dlopen("libcurl.so.4", RTLD_LAZY);
  // Must stand before the function pointers: members are initialised in the order of their
  // declaration, and find clears this one when a function is lacking.
  bool complete_ = library_ != nullptr;

  template <class Function>
  Function* find(const char* name) {
    void* const found = library_ ? dlsym(library_, name) : nullptr;
    complete_ = complete_ && found;
    return reinterpret_cast<Function*>(found);
  }

 public:
  bool start() const { return complete_ && global_init(CURL_GLOBAL_DEFAULT) == CURLE_OK; }

  decltype(&curl_easy_cleanup) easy_cleanup = find<decltype(curl_easy_cleanup)>("curl_easy_cleanup");
  decltype(&curl_easy_init) easy_init = find<decltype(curl_easy_init)>("curl_easy_init");
  decltype(&curl_easy_setopt) easy_setopt = find<decltype(curl_easy_setopt)>("curl_easy_setopt");
  decltype(&curl_global_init) global_init = find<decltype(curl_global_init)>("curl_global_init");
  decltype(&curl_multi_add_handle) multi_add_handle = find<decltype(curl_multi_add_handle)>("curl_multi_add_handle");
  decltype(&curl_multi_cleanup) multi_cleanup = find<decltype(curl_multi_cleanup)>("curl_multi_cleanup");
  decltype(&curl_multi_info_read) multi_info_read = find<decltype(curl_multi_info_read)>("curl_multi_info_read");
  decltype(&curl_multi_init) multi_init = find<decltype(curl_multi_init)>("curl_multi_init");
  decltype(&curl_multi_perform) multi_perform = find<decltype(curl_multi_perform)>("curl_multi_perform");
  decltype(&curl_multi_poll) multi_poll = find<decltype(curl_multi_poll)>("curl_multi_poll");
  decltype(&curl_multi_remove_handle) multi_remove_handle =
      find<decltype(curl_multi_remove_handle)>("curl_multi_remove_handle");
};
std::optional<Curl> curl;

struct Worker {
  std::thread thread;
  std::shared_ptr<std::atomic<bool>> done;
};
std::vector<Worker> workers;
std::atomic<bool> ending = false;

std::size_t receive(char* data, std::size_t, std::size_t size, void* into) {
  auto& file = *static_cast<std::vector<std::uint8_t>*>(into);
  // Taking fewer bytes than were offered makes libcurl break off the transfer, so a file of more
  // than 8388608 bytes fails.
  if (file.size() + size > largest_file) return 0;
  file.insert(file.end(), data, data + size);
  return size;
}

// In small steps, so that the game can end while a server keeps silent.
bool perform(CURL* request) {
  CURLM* const steps = curl->multi_init();
  curl->multi_add_handle(steps, request);
  int running = 1, left = 0;
  while (running && !ending) {
    if (curl->multi_perform(steps, &running) != CURLM_OK) break;
    // Waits for traffic for at most 50 milliseconds, so that ending is soon looked at again.
    if (running) curl->multi_poll(steps, nullptr, 0, 50, nullptr);
  }
  const CURLMsg* const result = curl->multi_info_read(steps, &left);
  // When ending cuts the loop short, running is still set and the fetch counts as failed.
  const bool good = !running && result && result->msg == CURLMSG_DONE && result->data.result == CURLE_OK;
  curl->multi_remove_handle(steps, request);
  curl->multi_cleanup(steps);
  return good;
}

}  // namespace

void WebPicture::Fetch::run() {
  std::vector<std::uint8_t> file;
  CURL* const request = curl->easy_init();
  curl->easy_setopt(request, CURLOPT_URL, address.c_str());
  curl->easy_setopt(request, CURLOPT_PROTOCOLS_STR, "http,https");
  curl->easy_setopt(request, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  curl->easy_setopt(request, CURLOPT_FOLLOWLOCATION, 1L);
  curl->easy_setopt(request, CURLOPT_MAXREDIRS, 5L);
  // Without this, the page that a server sends along with a 404 would be taken for the file.
  curl->easy_setopt(request, CURLOPT_FAILONERROR, 1L);
  curl->easy_setopt(request, CURLOPT_TIMEOUT, longest);
  curl->easy_setopt(request, CURLOPT_NOSIGNAL, 1L);
  curl->easy_setopt(request, CURLOPT_QUICK_EXIT, 1L);
  curl->easy_setopt(request, CURLOPT_WRITEFUNCTION, receive);
  curl->easy_setopt(request, CURLOPT_WRITEDATA, &file);
  if (perform(request)) pixels = decode_image(file);
  curl->easy_cleanup(request);
  // Comes after the pixels are written: once the state is no longer loading, this thread leaves
  // them alone.
  state = pixels.rgba.empty() ? failed : ready;
}

WebPicture::WebPicture(std::string_view address) : fetch_(std::make_shared<Fetch>()) {
  // Runs once for the whole program; if the library cannot be used, later pictures fail at once as
  // well.
  static const bool started = curl.emplace().start();
  fetch_->address = address;
  if (!started) {
    fetch_->state = failed;
    return;
  }
  // A thread must be joined before its object is destroyed, or the program is terminated. Those
  // still at work stay in the list, so that nothing waits for them here.
  std::erase_if(workers, [](Worker& worker) {
    if (*worker.done) worker.thread.join();
    return !worker.thread.joinable();
  });
  const auto done = std::make_shared<std::atomic<bool>>(false);
  // The thread holds its own share of the Fetch, so the WebPicture may go while the download runs.
  workers.push_back({std::thread([fetch = fetch_, done] {
                       fetch->run();
                       SDL_TLSCleanup();  // the reason for a picture that could not be decoded
                       *done = true;
                     }),
                     done});
}

WebPicture::State WebPicture::state() const { return fetch_ ? fetch_->state.load() : idle; }

Texture WebPicture::take() {
  if (state() != ready) return {};
  const Texture picture = make_picture(fetch_->address, fetch_->pixels);
  // From here on the state is idle again, and a second take gives none.
  fetch_.reset();
  return picture;
}

void WebPictures::stop() {
  ending = true;
  for (Worker& worker : workers) worker.thread.join();
  workers.clear();
  // Lowered once the workers have been joined, so that none of them misses it and later fetches
  // can run.
  ending = false;
}
