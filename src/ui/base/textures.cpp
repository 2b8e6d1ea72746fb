#include "ui/base/textures.h"

#include <string>

#include "core/log.h"
#include "core/random.h"
#include "core/text.h"
#include "state/identity.h"
#include "text/kana.h"
#include "text/labels.h"

void load_pictures(std::initializer_list<PictureField> fields) {
  for (const auto& [field, name] : fields) field = PubF::LoadTextureFromRes(field, name);
}

void load_numbered(std::span<Texture> cells, int first, std::string_view before, std::string_view after, int shift) {
  for (int i = first; i < static_cast<int>(cells.size()); ++i) {
    Texture& cell = cells[static_cast<std::size_t>(i)];
    cell = PubF::LoadTextureFromRes(cell, std::string(before) + PubF::CStr(i + shift) + std::string(after));
  }
}

namespace PubF {
namespace {

void load_letters() {
  TexENG.fill({});
  load_numbered(TexENG, '!', "ENG_");  // the blank and the control characters have none
  for (int i = 0; i < TexENG.size(); ++i) TexENGWidth[i] = TexENG[i].width();
}

void load_race_buttons() {
  for (auto* const buttons : {&Texbtn_race_local, &Texbtn_race_machine, &Texbtn_race_world}) buttons->fill({});
  load_numbered(Texbtn_race_local, 0, "btn_race_local_", "", 1);
  load_numbered(Texbtn_race_machine, 0, "btn_race_machine_", "", 1);
  load_numbered(Texbtn_race_world, 0, "btn_race_world_", "", 1);
}

void load_rows() {
  struct Row {
    std::span<Texture> cells;
    int first;
    std::string_view before, after = "";
    int shift = 0;
  };
  const Row rows[] = {
      {TexNo, 0, "No_"},
      {TexGirl, 1, "Girl"},
      {Texget_prize_title, 1, "get_prize_title_"},
      {Texbtn_1, 1, "btn_", "_1"},
      {Texbtn_2, 1, "btn_", "_2"},
      {Texbtn_3, 1, "btn_", "_3"},
      {Texloading, 1, "loading_"},
      {Texconnecting, 1, "connecting_"},
      {Texfood, 1, "food_"},
      {Texfood_free, 1, "food_free_"},
      {Textrain, 1, "train_"},
      {TexPT_status_arrow, 1, "PT_status_arrow"},
      {Textag_result_payout_no, 1, "tag_result_payout_no"},
      {Tex3D_cup, 1, "3D_cup_"},
      {TexXQ_HorseHair, 1, "XQ_HorseHair"},
      {TexPT_touch_ripple, 1, "PT_touch_ripple_"},
      {Texitem_adaptability, 1, "item_adaptability_"},
      {Texitem_explosive_force, 1, "item_explosive_force_"},
      {Texitem_gate, 1, "item_gate_"},
      {Texitem_grass, 1, "item_grass_"},
      {Texitem_health, 1, "item_health_"},
      {Texitem_mating, 1, "item_mating_"},
      {Texitem_mud, 1, "item_mud_"},
      {Texitem_rain, 1, "item_rain_"},
      {Texitem_slope, 1, "item_slope_"},
      {Texitem_temper, 1, "item_temper_"},
      {Texitem_turn_left, 1, "item_turn_left_"},
      {Texitem_turn_right, 1, "item_turn_right_"},
      {Texbtn_skill_launch, 0, "btn_skill_launch_", "", 1},
      {TexMM_No, 1, "MM_No"},
      {TexMM_No_black, 1, "MM_No", "_black"},
      {Texletter, 1, "letter_"},
      {Texbadge_lv, 1, "badge_lv"},
  };
  for (const Row& row : rows) load_numbered(row.cells, row.first, row.before, row.after, row.shift);
}

void load_single_ones() {
#define SHARED(name) {Tex##name, #name}
  // clang-format off
  load_pictures({
      SHARED(ML_new), SHARED(box_msg), SHARED(get_prize_box_body), SHARED(get_prize_box_bottom),
      SHARED(get_prize_box_head),
      SHARED(icon_box), SHARED(icon_ads), SHARED(icon_coin), SHARED(icon_cross), SHARED(icon_breeding_right),
      SHARED(icon_diamond), SHARED(icon_energy), SHARED(icon_FB), SHARED(icon_gold_tag), SHARED(icon_jockey_ticket),
      SHARED(icon_tick), SHARED(icon_question_mark), SHARED(icon_coin_add), SHARED(icon_coin_reduce),
      SHARED(icon_diamond_add), SHARED(icon_diamond_reduce), SHARED(icon_gold_tag_add), SHARED(icon_gold_tag_reduce),
      SHARED(icon_racecourse_img), SHARED(icon_number_horse_tag_race), SHARED(icon_horse_stand),
      SHARED(icon_horse_stand_baby), SHARED(icon_horse_stand_female), SHARED(icon_horse_stand_male),
      SHARED(icon_friend_add), SHARED(icon_friend_reduce), SHARED(icon_horse_small), SHARED(icon_user_small),
      SHARED(icon_cup_bet), SHARED(icon_cup_horse_gold), SHARED(icon_cup_horse_silver), SHARED(icon_cup_player_gold),
      SHARED(icon_cup_player_silver), SHARED(hints_red_dot), SHARED(icon_jockey),
      SHARED(btn_add), SHARED(btn_reduce), SHARED(btn_shop), SHARED(btn_back), SHARED(btn_mail),
      SHARED(btn_player_data), SHARED(btn_horse_data), SHARED(btn_setting), SHARED(btn_earth), SHARED(btn_list),
      SHARED(btn_organization), SHARED(btn_notice), SHARED(btn_friend), SHARED(btn_cup), SHARED(btn_bag),
      SHARED(btn_chat_room), SHARED(btn_event), SHARED(btn_exit), SHARED(btn_gift), SHARED(btn_help), SHARED(btn_race),
      SHARED(btn_pasture), SHARED(btn_pasture_legend), SHARED(btn_pasture_breeding), SHARED(btn_stable),
      SHARED(btn_gift_login), SHARED(btn_mission), SHARED(btn_delete), SHARED(btn_race_card), SHARED(btn_player_cup),
      SHARED(btn_horse_cup), SHARED(btn_organization_cup), SHARED(btn_chest_box), SHARED(btn_mail_reply),
      SHARED(btn_60x60), SHARED(btn_60x60_backspace), SHARED(btn_120x60), SHARED(btn_race_card_fixture),
      SHARED(btn_buy_horse), SHARED(btn_horse_info), SHARED(btn_machine), SHARED(btn_machine_number),
      SHARED(btn_history_cup), SHARED(UG_btn_edit), SHARED(btn_clothes), SHARED(camera_btn), SHARED(LG_btn_random_dice),
      SHARED(btn_lineage), SHARED(btn_send_to_race), SHARED(btn_send_to_friend), SHARED(btn_blood),
      SHARED(btn_secretary), SHARED(btn_icon_jockey), SHARED(btn_friend_add_chat), SHARED(btn_friend_reduce_chat),
      SHARED(btn_friend_add_request), SHARED(btn_area_connection),
      SHARED(btn_race_W210xH48), SHARED(btn_race_report_W210xH48),
      SHARED(btn_setting_HD), SHARED(btn_setting_SD), SHARED(btn_setting_LD), SHARED(btn_setting_on),
      SHARED(btn_setting_off), SHARED(btn_setting_kg), SHARED(btn_setting_lbs), SHARED(btn_setting_language_on_Chi),
      SHARED(btn_setting_language_on_Eng), SHARED(btn_setting_language_on_Jpn), SHARED(btn_setting_language_on_Sim),
      SHARED(btn_setting_language_off_Chi), SHARED(btn_setting_language_off_Eng), SHARED(btn_setting_language_off_Jpn),
      SHARED(btn_setting_language_off_Sim),
      SHARED(btn_filter), SHARED(btn_light), SHARED(btn_light_1), SHARED(btn_light_2), SHARED(btn_light_3),
      SHARED(btn_1_light_1), SHARED(btn_1_light_2), SHARED(btn_1_light_3), SHARED(btn_filter_1), SHARED(btn_filter_2),
      SHARED(btn_filter_3), SHARED(btn_filter_light_1), SHARED(btn_filter_light_2), SHARED(btn_filter_light_3),
      SHARED(btn_H40_arrow_L), SHARED(btn_H40_arrow_R), SHARED(PT_btn_light_selecting), SHARED(btn_light_white),
      SHARED(PT_btn_highlight_1), SHARED(PT_btn_highlight_2), SHARED(PT_btn_highlight_3),
      SHARED(LC_main_bg), SHARED(PT_line1), SHARED(PT_line2), SHARED(divider_line_1), SHARED(divider_line_2),
      SHARED(divider_line_3), SHARED(divider_line_horizontal_1), SHARED(divider_line_horizontal_2),
      SHARED(divider_line_horizontal_3), SHARED(bar_bg_px), SHARED(bth_bg_px), SHARED(MA_box_leather_inside_separate),
      SHARED(MA_box_leather_inside_separate_2), SHARED(PT_Dark_BG), SHARED(PT_Dark_logo_bg), SHARED(adjust_table_bg),
      SHARED(bar_dark_green_frame), SHARED(bar_dark_green), SHARED(bar_bottom_1), SHARED(bar_bottom_2),
      SHARED(bar_bottom_3), SHARED(bar_top), SHARED(bar_top_w490),
      SHARED(PT_icon_email), SHARED(PT_Horse_icon), SHARED(PT_User_icon), SHARED(PT_UserGroup_icon),
      SHARED(PT_Shirt_icon), SHARED(PT_qty1), SHARED(PT_qty2), SHARED(PT_qty3), SHARED(PT_star), SHARED(PT_orangeStar),
      SHARED(BN_horse_star_mating_2), SHARED(BN_horse_star_mating_half_2), SHARED(BN_horse_star_mating_2_blue),
      SHARED(BN_horse_star_mating_half_2_blue), SHARED(Class_Bar), SHARED(Class_Bar2), SHARED(PT_icon_First),
      SHARED(PT_icon_Second), SHARED(PT_icon_Third), SHARED(PT_icon_Fourth), SHARED(PT_icon_Lost),
      SHARED(PT_icon_Lost_blank), SHARED(PT_btn_no), SHARED(PT_btn_yes), SHARED(PT_icon_male), SHARED(PT_icon_female),
      SHARED(PT_ActionPoint_icon), SHARED(PT_icon_friend),
      SHARED(MA_style_sign_bg), SHARED(MA_style_arrow1), SHARED(RA_style_arrow_orange), SHARED(MA_arrow_down),
      SHARED(MA_arrow_up),
      SHARED(btn_weather_0), SHARED(PT_info_tag_weather_0), SHARED(PT_info_tag_weather_1),
      SHARED(PT_info_tag_weather_2), SHARED(PT_info_tag_weather_3), SHARED(PT_info_tag_weather_4),
      SHARED(flag_AUS), SHARED(flag_DUBAI), SHARED(flag_FRA), SHARED(flag_HK), SHARED(flag_JPN), SHARED(flag_SG),
      SHARED(flag_UK), SHARED(flag_USA), SHARED(flag1_AUS), SHARED(flag1_DUBAI), SHARED(flag1_FRA), SHARED(flag1_HK),
      SHARED(flag1_JPN), SHARED(flag1_SG), SHARED(flag1_UK), SHARED(flag1_USA),
      SHARED(table_food_1_carrot), SHARED(table_food_2_wheat), SHARED(table_food_3_beer), SHARED(table_food_4_water),
      SHARED(table_food_5_ginseng), SHARED(table_food_6_oat), SHARED(table_food_7_dark_beer),
      SHARED(table_food_8_vitamin), SHARED(table_food_9_corn_flake), SHARED(table_food_10_carrot_big),
      SHARED(table_food_11_mints), SHARED(table_food_12_honey), SHARED(table_train_1_grass),
      SHARED(table_train_2_partner_jump), SHARED(table_train_3_gate), SHARED(table_train_4_front),
      SHARED(table_train_5_back), SHARED(table_train_6_swimming), SHARED(table_train_7_slope),
      SHARED(table_train_8_walk_machine), SHARED(table_special), SHARED(table_equipment_1_shoes),
      SHARED(table_equipment_2_reins), SHARED(table_equipment_3_saddle), SHARED(table_equipment_4_face),
      SHARED(table_equipment_5_mouth), SHARED(table_equipment_6_eye), SHARED(table_equipment_7_leg),
      SHARED(table_bar), SHARED(table_bar_1), SHARED(table_bar_2), SHARED(table_bar_3), SHARED(table_bar_4),
      SHARED(table_power_bar_bg), SHARED(table_power_bar_blue), SHARED(table_power_bar_green),
      SHARED(table_power_bar_red), SHARED(table_bar_weight), SHARED(tag_add_weight), SHARED(power_bar_bg),
      SHARED(power_bar_bg_single), SHARED(power_bar_blue), SHARED(power_bar_green), SHARED(power_bar_red),
      SHARED(box_introduction_arrow_Down), SHARED(box_introduction_arrow_L), SHARED(box_introduction_arrow_R),
      SHARED(box_introduction_arrow_Up), SHARED(box_introduction_body_1), SHARED(box_introduction_body_2),
      SHARED(box_introduction_body_3), SHARED(box_introduction_bottom_1), SHARED(box_introduction_bottom_2),
      SHARED(box_introduction_bottom_3), SHARED(box_introduction_head_1), SHARED(box_introduction_head_2),
      SHARED(box_introduction_head_3),
      SHARED(chat_room_machine_private), SHARED(chat_room_machine_public), SHARED(chat_room_machine_rookie),
      SHARED(dot_green), SHARED(dot_red), SHARED(sign_up_box_gold_tag), SHARED(sign_up_box_international),
      SHARED(sign_up_box_season), SHARED(sign_up_box_world), SHARED(sign_up_box_bg), SHARED(sign_up_box_frame),
      SHARED(sign_up_box_bg_3bar), SHARED(sign_up_box_frame_3bar),
      SHARED(sign_change_L_grass), SHARED(sign_change_L_mud), SHARED(sign_change_R_grass), SHARED(sign_change_R_mud),
      SHARED(sign_slope_L_grass), SHARED(sign_slope_L_mud), SHARED(sign_slope_R_grass), SHARED(sign_slope_R_mud),
      SHARED(sign_straight_L_grass), SHARED(sign_straight_L_mud), SHARED(sign_straight_R_grass),
      SHARED(sign_straight_R_mud),
      SHARED(sign_condition_bad), SHARED(sign_condition_normal), SHARED(sign_condition_good),
      SHARED(sign_condition_thirsty),
      SHARED(tag_record_W), SHARED(tag_record_W_1), SHARED(tag_record_W_2), SHARED(tag_record_W_3),
      SHARED(tag_record_2nd), SHARED(tag_record_2nd_1), SHARED(tag_record_2nd_2), SHARED(tag_record_2nd_3),
      SHARED(tag_record_3rd), SHARED(tag_record_3rd_1), SHARED(tag_record_3rd_2), SHARED(tag_record_3rd_3),
      SHARED(tag_record_4th), SHARED(tag_record_4th_1), SHARED(tag_record_4th_2), SHARED(tag_record_4th_3),
      SHARED(tag_record_Unqualified), SHARED(tag_record_Unqualified_1), SHARED(tag_record_Unqualified_2),
      SHARED(tag_record_Unqualified_3), SHARED(tag_record_CI), SHARED(tag_record_GI), SHARED(tag_record_GI_int),
      SHARED(tag_record_GII), SHARED(tag_record_GIII), SHARED(tag_record_arrow), SHARED(tag_record_arrow_2),
      SHARED(tag_result_payout_bg_2), SHARED(tag_result_payout_bg_3), SHARED(NSP_x2), SHARED(SH_x2),
      SHARED(btn_bet_150x56_tag2), SHARED(letter_1st_frame_1), SHARED(letter_1st_frame_2), SHARED(letter_1st_frame_3),
      SHARED(letter_2nd_frame_1), SHARED(letter_2nd_frame_2), SHARED(letter_2nd_frame_3), SHARED(letter_3rd_frame_1),
      SHARED(letter_3rd_frame_2), SHARED(letter_3rd_frame_3), SHARED(tag_bet_payout), SHARED(tag_bet_payout_diamond),
      {Texbtn_bet_QNo, "btn_bet_150x56_tag1"}, SHARED(MM_tag), SHARED(MM_tag_R), {TexMM_Racetag, "focus_circle"},
      SHARED(item_adaptability_dark), SHARED(item_explosive_force_dark), SHARED(item_gate_dark),
      SHARED(item_grass_dark), SHARED(item_health_dark), SHARED(item_mating_dark), SHARED(item_mud_dark),
      SHARED(item_rain_dark), SHARED(item_slope_dark), SHARED(item_temper_dark), SHARED(item_turn_left_dark),
      SHARED(item_turn_right_dark), SHARED(btn_skill_launch_dark), SHARED(item_frame), SHARED(item_frame_no),
      SHARED(item_name), SHARED(item_select_light),
      SHARED(transportation_lorry), SHARED(transportation_legend), SHARED(transportation_breeding),
      SHARED(transportation_retire), SHARED(buy_pasture_stable),
      SHARED(FB_Photo)});
  // clang-format on
#undef SHARED
}

}  // namespace

Texture LoadTextureFromRes(Texture lTexture, std::string_view lResources) {
  return lTexture ? lTexture : load_picture(lResources);
}

void LoadPublicTexture() {
  load_letters();
  TxtF::Init_JPNCode();
  load_rows();
  load_race_buttons();
  load_single_ones();
  Textag_stamp_enrolled = load_picture("tag_stamp_enrolled" + gLangStr);
  log_line("Reload Textag_stamp_enrolled");
  LoadGirl();
}

void LoadGirl() {
  TexMD_Girl = load_picture("Girl" + CStr(gGirlNo));
  gGirlName = TxtF::Login_GirlInfo[gGirlNo];
}

void LoadTrainer() {
  if (gUserTrainerRegion == 0) gUserTrainerRegion = gUserRegion;
  if (gUserTrainerNo == 0) gUserTrainerNo = 1 + Rnd_below(3);
  const std::string region = gUserTrainerRegion == 1   ? "HK"
                             : gUserTrainerRegion == 3 ? "JP"
                             : gUserTrainerRegion == 4 ? "UK"
                                                       : "AU";
  Textrainer = LoadTextureFromRes(Textrainer, "trainer_" + region + "_" + CStr(gUserTrainerNo));
}

}  // namespace PubF
