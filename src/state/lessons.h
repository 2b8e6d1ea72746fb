// The steps of gNewUser: the guide through a new player's first hour, and the ways that the missions show. What each
// step shows and allows stands in the table of its screen (ui/guide.h).
#pragma once
#include "state/identity.h"

namespace Lesson {

// In the order in which he meets them. The server keeps those that are marked, and a login goes on from there.
enum : int {
  none = 0,

  // To buy horses
  buy_ten = 101,  // kept
  has_bought,     // kept
  look_at_them = 1021,
  go_on_to_ranch,

  // At the ranch: first has_bought again
  stable_second = 103,
  stable_third,
  has_stabled,  // kept

  // A tour of the home screen
  side_buttons = 1053,
  about_horse,
  horse_name,
  horse_style,
  horse_stars,
  horse_weight,
  horse_allowance,
  about_top_row,
  top_menu,
  top_news,
  top_missions,
  top_ranch,
  top_races,
  top_rankings,
  top_packages,
  top_market,

  // To train, feed and name
  about_training = 1070,
  open_training,
  choose_gallop,
  gallop_chosen,
  start_gallop,
  has_trained = 200,  // kept
  about_feeding = 2001,
  feed_carrot,
  has_fed = 210,  // kept
  about_naming = 330,
  give_name = 3301,
  has_named = 400,  // kept

  // To enter a race. With the entry the server's part is over.
  open_entries = 4001,
  choose_kind = 60031,
  look_at_races = 6003,
  has_looked,
  choose_race,
  race_chosen = 6010,
  choose_jockey,
  has_entered = 710,

  // News and missions
  farewell,
  open_news = 713,
  close_news,
  about_missions,
  open_missions,
  first_mission = 720,
};

// Skills, equipment and race cards: only for a server that sends him this way
enum : int {
  open_skills = 2102,
  skills_opened,
  choose_skill,
  skill_chosen,
  skill_seen,
  open_equipment,
  equipment_opened,
  raise_saddle,
  raise_reins = 300,
  raise_bit = 310,
  raise_horseshoes = 320,
  before_card = 500,
  card_seen = 5001,
  before_replay = 600,
  replay_seen = 6001,
  open_entries_again,
  see_results = 29,
};

// Each shows the way to what a mission asks for, and ends there.
enum : int {
  way_to_bet = 8110,
  way_to_equipment = 8130,
  way_to_skills = 8140,
  way_to_password = 8200,
  password_in_menu,
  way_to_rename = 8300,
  way_to_ranch = 8400,
  way_to_market = 8500,
  market_in_menu,
  way_to_training = 8600,
  way_to_entries = 8700,
};

}  // namespace Lesson
