#include "engine/platform/window.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <algorithm>
#include <cstdlib>
#include <string>
#include <string_view>

#include "core/log.h"

namespace {

constexpr char offscreen[] = "offscreen";  // SDL's name for drawing without a display

SDL_Window* window = nullptr;
SDL_GLContext context = nullptr;

bool failed(const char* what) {
  log_line(std::string(what) + ": " + SDL_GetError());
  Window::close();
  return false;
}

}  // namespace

// A desktop says where its display is. Asking without that would only bring up complaints of the libraries.
bool Window::has_display() {
#if defined(__linux__) && !defined(__ANDROID__)
  return std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY");
#else
  return true;
#endif
}

bool Window::open(int width, int height, bool on_display) {
  if (!on_display) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, offscreen, SDL_HINT_OVERRIDE);
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
  int error = SDL_InitSubSystem(SDL_INIT_VIDEO);
  // SDL turns to it by itself when the display does not answer, and nobody would see the window.
  if (error == 0 && on_display && SDL_GetCurrentVideoDriver() == std::string_view(offscreen))
    error = SDL_SetError("it does not answer");
  if (error != 0) return failed("The display cannot be used");
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
  SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
  window = SDL_CreateWindow("Racing", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                            SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_RESIZABLE);
  if (window) context = SDL_GL_CreateContext(window);
  if (!context) return failed("OpenGL ES 3 is missing (Debian's packages libgl1, libgles2 and libgl1-mesa-dri)");
  SDL_SetWindowMinimumSize(window, std::min(width, 320), std::min(height, 180));
  SDL_GL_SetSwapInterval(1);
  return true;
}

void Window::close() {
  if (context) SDL_GL_DeleteContext(context);
  if (window) SDL_DestroyWindow(window);
  context = nullptr;
  window = nullptr;
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Window::has_graphics_card() {
  constexpr std::string_view in_software[] = {"llvmpipe", "softpipe", "SwiftShader", "Software", "Basic Render"};
  const auto* const name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  return name && std::ranges::none_of(in_software, [&](std::string_view word) {
           return std::string_view(name).find(word) != std::string_view::npos;
         });
}

Point Window::size() {
  int width = 0, height = 0;
  SDL_GL_GetDrawableSize(window, &width, &height);
  return {float(width), float(height)};
}

int Window::refresh_rate() {
  constexpr int usual = 60;
  SDL_DisplayMode mode{};
  const int display = SDL_GetWindowDisplayIndex(window);
  return SDL_GetCurrentDisplayMode(display, &mode) == 0 && mode.refresh_rate > 0 ? mode.refresh_rate : usual;
}

void Window::show() { SDL_GL_SwapWindow(window); }

Pixels Window::read() {
  const Point screen = size();
  Pixels pixels{int(screen.x), int(screen.y), {}};
  const std::ptrdiff_t row = std::ptrdiff_t{pixels.width} * 4;
  pixels.rgba.resize(std::size_t(row * pixels.height));
  glPixelStorei(GL_PACK_ALIGNMENT, 4);
  glReadPixels(0, 0, pixels.width, pixels.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.rgba.data());
  for (std::size_t i = 3; i < pixels.rgba.size(); i += 4) pixels.rgba[i] = 255;
  for (int y = 0; y < pixels.height / 2; ++y) {  // the lowest row came first
    const auto upper = pixels.rgba.begin() + y * row;
    std::swap_ranges(upper, upper + row, pixels.rgba.end() - (y + 1) * row);
  }
  return pixels;
}
