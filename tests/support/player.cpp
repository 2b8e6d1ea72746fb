#include "tests/support/player.h"

#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <limits>
#include <stdexcept>
#include <thread>
#include <utility>

#include "account/new_player.h"
#include "core/text.h"
#include "net/pump.h"
#include "net/transport.h"
#include "panels/results.h"
#include "server/terms.h"
#include "state/connection.h"
#include "state/events.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/race_list.h"
#include "state/race_table.h"
#include "storage/bets.h"
#include "storage/save_data.h"
#include "ui/base/inspection.h"
#include "ui/base/loading.h"
#include "ui/base/scale.h"
#include "ui/dialogs/message_box.h"
#include "ui/screen.h"

namespace {

constexpr Point beside_text{10, 10};                   // of a message: that closes a box of any mode
constexpr float long_frame = 0.1f, box_slides = 0.3f;  // seconds

const char* pictures_folder() { return std::getenv("TEST_PICTURES"); }
const char* notes_folder() { return std::getenv("TEST_NOTES"); }

// What the last frame drew, and where it can be touched
void write_notes(const std::filesystem::path& file) {
  constexpr const char* kinds[] = {"picture", "label", "field", "text"};
  std::ofstream notes(file);
  const auto write = [&](const char* kind, const Rect& r) -> std::ostream& {
    return notes << kind << ' ' << std::lround(r.x) << ' ' << std::lround(r.y) << ' ' << std::lround(r.width) << ' '
                 << std::lround(r.height);
  };
  for (const Drawn& drawn : Recording::drawn()) {
    const Color& color = drawn.color;
    write(kinds[drawn.kind], drawn.place)
        << ' ' << color.r << ' ' << color.g << ' ' << color.b << ' ' << color.a << ' ' << drawn.name << '\n';
  }
  for (const Rect& button : Inspection::buttons()) write("touch", button) << '\n';
}

Point middle(Rect place) { return {place.x + place.width / 2, place.y + place.height / 2}; }

// Runs the requests of the login in place of the start screen, whose horses take long to build.
struct EmptyScreen : Screen {
  void Draw_Main() override {}
};

// The home screen has asked for all that it wants to know at first.
bool has_polled() { return PubF::gEvents_Fresh && MainScrF::gRaceInfoNext_Fresh && !NetProcessF::gNetProcessStart; }

void spare_greetings() {
  using namespace MainScrF;
  gFirstDispEvents = std::numeric_limits<int>::max();
  gFirstDisplayMission = false;
  gKeepRegion = PubF::gUserRegion;
  gEventLink_RefreshTime = "9999";
  gCheckResultInterval = gCheckBetInterval = std::numeric_limits<float>::infinity();
}

// As if he had placed them with this phone
void keep_unpaid_bets(const server::World& world) {
  for (const server::Bet& bet : world.bets) {
    if (bet.player != PubF::gUserID || bet.paid) continue;
    SaveDataF::SaveBetting(bet.region, bet.key.slot.count, bet.key.slot.number, int(server::server_number(bet.key)),
                           {bet.stakes});
  }
}

}  // namespace

Player::Player() {
  phone_options = {.output = pictures_folder() ? EngineOptions::offscreen : EngineOptions::recorded,
                   .data_folder = folder_.path.string(),
                   .sound = false,
                   .first_scene = ""};
  set_device_clock([] { return Phone::now; });  // the server makes accounts before the phone is on
}

Player::~Player() { phone.reset(); }

void Player::sign_up(const Prepare& prepare, int region) {
  server.catch_up(PubF::DateToStr(Phone::now));  // so that what is prepared for him is of today
  server.catch_up(PubF::DateToStr(Phone::now));
  id_ = server.world([&](server::World& world) {
    server::Player& player = server::sign_up(world, "Ann Other", region);
    player.tutorial = 0;
    player.wallet = ServerInTest::purse;
    prepare(world, player);
    return player.id;
  });
}

void Player::start_phone() {
  if (phone) fail("The phone is on already");
  phone.emplace(phone_options);
  phone->draws_every_frame = false;
  load_scene("LoginScr");
  phone->frame(0);
}

void Player::switch_on() {
  start_phone();
  wait(long_frame);
}

void Player::send_login(const Prepare& prepare, Language language) {
  id_ ? change_account(prepare) : sign_up(prepare);
  start_phone();
  const server::Player known = account();
  const bool is_new_phone = std::exchange(PubF::gUserID, known.id) != known.id;
  if (is_new_phone) server.world(keep_unpaid_bets);
  PubF::gPWD = known.password;
  PubF::gUserRegion = known.region;
  PubF::gLang = language;
  SaveDataF::SaveSetting();
  if (!is_greeted) spare_greetings();
  phone->show<EmptyScreen>();
  LoginScrF::StartProc();
}

void Player::log_in(const Prepare& prepare, Language language) {
  send_login(prepare, language);
  arrive("MainScr");
  until([] { return has_polled() || MsgBoxF::CheckShowBox(); });
  phone->frame();
}

// The home scene lies on his way, but is not built.
void Player::log_in_at(SceneName scene, const Prepare& prepare, Language language) {
  if (std::string_view(scene) == "MainScr") return log_in(prepare, language);
  send_login(prepare, language);
  until([] { return LoadingBoxF::gLoadingScene == "MainScr"; });
  LoadingBoxF::GoMainScene();
  go_to(scene);
}

// While the server works, the game's time is no faster than the real one, or the request would run out of it.
void Player::until(const std::function<bool()>& reached) {
  constexpr float patience = 120;  // seconds
  for (float waited = 0; !reached();) {
    if (waited > patience) fail("He waits for ever");
    const bool on_its_way = NetF::gNetStatus != 0;
    const float seconds = on_its_way ? 0.002f : long_frame;
    if (on_its_way) std::this_thread::sleep_for(std::chrono::milliseconds(2));
    phone->frame(seconds);
    waited += seconds;
  }
}

void Player::settle() {
  until([] {
    return !NetProcessF::gNetProcessStart && !NetProcessF::quiet_request_runs() && !LoadingBoxF::gShowLoadingBox;
  });
  wait(box_slides);
}

void Player::arrive(SceneName scene) {
  until([&] { return shown_scene() == std::string_view(scene) && !LoadingBoxF::gShowLoadingBox; });
  settle();
}

void Player::go_to(SceneName scene) {
  if (!LoadingBoxF::go_to_scene_named(scene)) fail("The scene is not built");
  arrive(scene);
}

void Player::wait(float seconds) {
  for (float left = seconds; left > 0.0001f; left -= long_frame) phone->frame(std::min(left, long_frame));
}

void Player::jump(std::chrono::seconds time) {
  Phone::now += time;
  phone->frame();
}

bool Player::sees(std::string_view caption) const { return phone->text(caption) != nullptr; }
bool Player::sees_picture(std::string_view name) const { return phone->picture(name) != nullptr; }

void Player::touch(Point on_screen) {
  Pointer::press(on_screen);
  phone->frame();
  phone->release();
  phone->frame();  // shows what it has done
}

void Player::tap_place(Point on_screen) {
  const int taps_before = Inspection::taps_taken;
  touch(on_screen);
  const bool was_taken = Inspection::taps_taken > taps_before;
  const auto expected = std::exchange(next_tap_, taken);
  if (expected == either || was_taken == (expected == taken)) return;
  const float x = PubF::AWidth_Rev(on_screen.x), y = PubF::AHeight_Rev(on_screen.y);
  fail("His tap at " + PubF::CStr(int(x)) + ", " + PubF::CStr(int(y)) +
       (was_taken ? " hits something" : " hits nothing"));
}

void Player::tap(std::string_view caption) {
  if (!sees(caption)) fail("There is no text \"" + std::string(caption) + "\" to tap");
  tap_place(middle(phone->text(caption)->place));
}

void Player::tap_picture(std::string_view name) {
  if (!sees_picture(name)) fail("There is no picture " + std::string(name) + " to tap");
  tap_place(middle(phone->picture(name)->place));
}

void Player::tap_picture_beside(std::string_view name, std::string_view caption) {
  if (!sees(caption) || !sees_picture(name))
    fail("There is no picture " + std::string(name) + " beside \"" + std::string(caption) + "\" to tap");
  const Point text = middle(phone->text(caption)->place);
  const auto distance = [&](Rect place) { return std::hypot(middle(place).x - text.x, middle(place).y - text.y); };
  Rect nearest = phone->picture(name)->place;
  for (const Drawn& drawn : Recording::drawn())
    if (drawn.kind == Drawn::picture && drawn.name == name && distance(drawn.place) < distance(nearest))
      nearest = drawn.place;
  tap_place(middle(nearest));
}

void Player::tap(const Button& button) {
  if (button.place().width <= 0) fail("The button to tap is not drawn");
  tap_place(middle(button.place()));
}

void Player::tap(float x, float y) { tap_place({PubF::AWidth(x), PubF::AHeight(y)}); }

void Player::fill(int field, std::string_view text) {
  std::vector<Drawn> fields;
  for (const Drawn& drawn : Recording::drawn())
    if (drawn.kind == Drawn::field) fields.push_back(drawn);
  if (field < 1 || field > std::ssize(fields)) fail("There is no field " + std::to_string(field) + " to fill");
  const Drawn& chosen = fields[std::size_t(field - 1)];
  touch(middle(chosen.place));
  phone->type((Key::end + std::string(chosen.name.size(), Key::back) + std::string(text)).c_str());
}

void Player::wait_for_box() {
  until([] { return MsgBoxF::CheckShowBox() && !LoadingBoxF::gShowLoadingBox; });
  wait(box_slides);
}

void Player::is_told(std::string_view message) {
  until([] { return MsgBoxF::gShowMsgBox; });
  wait_for_box();
  if (MsgBoxF::gMessage.find(message) == std::string::npos) fail("He is not told \"" + std::string(message) + '"');
  see("message");
}

void Player::read(std::string_view message) {
  is_told(message);
  cancel();
}

void Player::confirm() {
  wait_for_box();
  tap(MsgBoxF::ButConfirm);
}

void Player::cancel() {
  wait_for_box();
  until([] { return MsgBoxF::ButClose.place() != Rect{}; });  // a trouble is read first
  MsgBoxF::gShowMsgBox ? tap(beside_text) : tap(MsgBoxF::ButClose);
}

void Player::choose(int item_button) {
  wait_for_box();
  const std::array buttons{&MsgBoxF::ButButton1, &MsgBoxF::ButButton2, &MsgBoxF::ButButton3};
  tap(*buttons.at(std::size_t(item_button - 1)));
}

void Player::enter(const std::vector<std::string>& texts) {
  wait_for_box();
  int field = 0;
  for (const std::string& text : texts) fill(++field, text);
  see("filled");
  confirm();
}

// Takes the same time with and without pictures, so that a test runs alike.
void Player::see(std::string_view step) {
  wait(box_slides);
  const std::string file = picture_prefix + two_digits(++steps_seen_) + "_" + std::string(step);
  const auto file_in = [&](const char* folder, const char* kind) {
    std::filesystem::create_directories(folder);
    return std::filesystem::path(folder) / (file + kind);
  };
  pictures_folder() ? phone->save(file_in(pictures_folder(), ".png")) : phone->frame(0);
  if (notes_folder()) write_notes(file_in(notes_folder(), ".txt"));
}

std::int64_t Player::account_id() const { return id_ ? id_ : PubF::gUserID; }

server::Player Player::account() {
  std::optional<server::Player> copy;
  change_account([&](server::Player& player) { copy = player; });
  return *copy;
}

void Player::change_account(const Prepare& change) {
  server.world([&](server::World& world) {
    server::Player* const player = world.find(account_id());
    if (!player) fail("The server does not know him");
    change(world, *player);
  });
}

void Player::fail(const std::string& what) const {
  std::string texts;
  for (const Drawn& drawn : Recording::drawn())
    if (drawn.kind != Drawn::picture && PubF::Len(drawn.name) > 1) texts += " [" + drawn.name + "]";
  throw std::runtime_error(replaced(what + ". The scene " + std::string(shown_scene()) + " shows:" + texts, "\r", " "));
}
