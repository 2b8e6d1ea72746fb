// A web server on this machine, for what the game fetches over HTTP.
#pragma once
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>
#include <string>
#include <thread>
#include <utility>
#include <vector>

// Answers each request with the next reply; with none left it keeps silent.
class WebServer {
 public:
  explicit WebServer(std::vector<std::string> replies) : replies_(std::move(replies)) {
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof place;
    bind(listener_, reinterpret_cast<sockaddr*>(&place), size);
    listen(listener_, 5);
    getsockname(listener_, reinterpret_cast<sockaddr*>(&place), &size);
    setenv("no_proxy", "127.0.0.1", 1);  // a proxy would ask its own machine
    address = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port)) + "/picture";
    thread_ = std::thread([this] { serve(); });
  }
  ~WebServer() {
    shutdown(listener_, SHUT_RDWR);
    thread_.join();
    close(listener_);
  }
  std::string address;

 private:
  void serve() {
    std::vector<int> silent;
    for (std::size_t next = 0;; ++next) {
      const int client = accept(listener_, nullptr, nullptr);
      if (client < 0) break;
      char request[2000];
      if (read(client, request, sizeof request) > 0 && next < replies_.size()) {
        const std::string head =
            "HTTP/1.0 200 OK\r\nContent-Length: " + std::to_string(replies_[next].size()) + "\r\n\r\n";
        for (const std::string& part : {head, replies_[next]}) send(client, part.data(), part.size(), MSG_NOSIGNAL);
        close(client);
      } else {
        silent.push_back(client);
      }
    }
    for (const int client : silent) close(client);
  }

  int listener_ = socket(AF_INET, SOCK_STREAM, 0);
  std::vector<std::string> replies_;
  std::thread thread_;
};
