#include "engine/pictures/web_picture.h"

#include <SDL.h>
#include <curl/curl.h>

#include <atomic>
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

struct Worker {
  std::thread thread;
  std::shared_ptr<std::atomic<bool>> done;
};
std::vector<Worker> workers;
std::atomic<bool> ending = false;

std::size_t receive(char* data, std::size_t, std::size_t size, void* into) {
  auto& file = *static_cast<std::vector<std::uint8_t>*>(into);
  if (file.size() + size > largest_file) return 0;
  file.insert(file.end(), data, data + size);
  return size;
}

// In small steps, so that the game can end while a server keeps silent.
bool perform(CURL* request) {
  CURLM* const steps = curl_multi_init();
  curl_multi_add_handle(steps, request);
  int running = 1, left = 0;
  while (running && !ending) {
    if (curl_multi_perform(steps, &running) != CURLM_OK) break;
    if (running) curl_multi_poll(steps, nullptr, 0, 50, nullptr);
  }
  const CURLMsg* const result = curl_multi_info_read(steps, &left);
  const bool good = !running && result && result->msg == CURLMSG_DONE && result->data.result == CURLE_OK;
  curl_multi_remove_handle(steps, request);
  curl_multi_cleanup(steps);
  return good;
}

}  // namespace

void WebPicture::Fetch::run() {
  std::vector<std::uint8_t> file;
  CURL* const request = curl_easy_init();
  curl_easy_setopt(request, CURLOPT_URL, address.c_str());
  curl_easy_setopt(request, CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(request, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(request, CURLOPT_FOLLOWLOCATION, 1L);
  curl_easy_setopt(request, CURLOPT_MAXREDIRS, 5L);
  curl_easy_setopt(request, CURLOPT_FAILONERROR, 1L);
  curl_easy_setopt(request, CURLOPT_TIMEOUT, longest);
  curl_easy_setopt(request, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(request, CURLOPT_QUICK_EXIT, 1L);
  curl_easy_setopt(request, CURLOPT_WRITEFUNCTION, receive);
  curl_easy_setopt(request, CURLOPT_WRITEDATA, &file);
  if (perform(request)) pixels = decode_image(file);
  curl_easy_cleanup(request);
  state = pixels.rgba.empty() ? failed : ready;
}

WebPicture::WebPicture(std::string_view address) : fetch_(std::make_shared<Fetch>()) {
  static const bool started = curl_global_init(CURL_GLOBAL_DEFAULT) == CURLE_OK;
  fetch_->address = address;
  if (!started) {
    fetch_->state = failed;
    return;
  }
  std::erase_if(workers, [](Worker& worker) {
    if (*worker.done) worker.thread.join();
    return !worker.thread.joinable();
  });
  const auto done = std::make_shared<std::atomic<bool>>(false);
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
  fetch_.reset();
  return picture;
}

void WebPictures::stop() {
  ending = true;
  for (Worker& worker : workers) worker.thread.join();
  workers.clear();
  ending = false;
}
