// The pictures that all screens share: the letters, icons, buttons, flags, tags and frames of animations. A field is
// called "Tex" and the name of its picture. They are loaded when the start scene opens and stay for the whole run.
#pragma once
#include <initializer_list>
#include <span>
#include <string_view>

#include "core/checked.h"
#include "engine/pictures/resources.h"

namespace PubF {

// Message and prize boxes
inline Texture TexML_new, Texbox_msg, Texget_prize_box_body, Texget_prize_box_bottom, Texget_prize_box_head;

// Currency, reward and status icons
inline Texture Texicon_box, Texicon_ads, Texicon_coin, Texicon_cross, Texicon_breeding_right, Texicon_diamond,
    Texicon_energy, Texicon_FB, Texicon_gold_tag, Texicon_jockey_ticket, Texicon_tick, Texicon_question_mark,
    Texicon_coin_add, Texicon_coin_reduce, Texicon_diamond_add, Texicon_diamond_reduce, Texicon_gold_tag_add,
    Texicon_gold_tag_reduce, Texicon_racecourse_img, Texicon_number_horse_tag_race, Texicon_horse_stand,
    Texicon_horse_stand_baby, Texicon_horse_stand_female, Texicon_horse_stand_male, Texicon_friend_add,
    Texicon_friend_reduce, Texicon_horse_small, Texicon_user_small, Texicon_cup_bet, Texicon_cup_horse_gold,
    Texicon_cup_horse_silver, Texicon_cup_player_gold, Texicon_cup_player_silver, Texhints_red_dot, Texicon_jockey;

// Menu, screen and action buttons
inline Texture Texbtn_add, Texbtn_reduce, Texbtn_shop, Texbtn_back, Texbtn_mail, Texbtn_player_data, Texbtn_horse_data,
    Texbtn_setting, Texbtn_earth, Texbtn_list, Texbtn_organization, Texbtn_notice, Texbtn_friend, Texbtn_cup,
    Texbtn_bag, Texbtn_chat_room, Texbtn_event, Texbtn_exit, Texbtn_gift, Texbtn_help, Texbtn_race, Texbtn_pasture,
    Texbtn_pasture_legend, Texbtn_pasture_breeding, Texbtn_stable, Texbtn_gift_login, Texbtn_mission, Texbtn_delete,
    Texbtn_race_card, Texbtn_player_cup, Texbtn_horse_cup, Texbtn_organization_cup, Texbtn_chest_box, Texbtn_mail_reply,
    Texbtn_60x60, Texbtn_60x60_backspace, Texbtn_120x60, Texbtn_race_card_fixture, Texbtn_buy_horse, Texbtn_horse_info,
    Texbtn_machine, Texbtn_machine_number, Texbtn_history_cup, TexUG_btn_edit, Texbtn_clothes, Texcamera_btn,
    TexLG_btn_random_dice, Texbtn_lineage, Texbtn_send_to_race, Texbtn_send_to_friend, Texbtn_blood, Texbtn_secretary,
    Texbtn_icon_jockey, Texbtn_friend_add_chat, Texbtn_friend_reduce_chat, Texbtn_friend_add_request,
    Texbtn_area_connection;

// Race buttons
inline Texture Texbtn_race_W210xH48, Texbtn_race_report_W210xH48;

// Settings switches
inline Texture Texbtn_setting_HD, Texbtn_setting_SD, Texbtn_setting_LD, Texbtn_setting_on, Texbtn_setting_off,
    Texbtn_setting_kg, Texbtn_setting_lbs, Texbtn_setting_language_on_Chi, Texbtn_setting_language_on_Eng,
    Texbtn_setting_language_on_Jpn, Texbtn_setting_language_on_Sim, Texbtn_setting_language_off_Chi,
    Texbtn_setting_language_off_Eng, Texbtn_setting_language_off_Jpn, Texbtn_setting_language_off_Sim;

// Button pieces and highlights
inline Texture Texbtn_filter, Texbtn_light, Texbtn_light_1, Texbtn_light_2, Texbtn_light_3, Texbtn_1_light_1,
    Texbtn_1_light_2, Texbtn_1_light_3, Texbtn_filter_1, Texbtn_filter_2, Texbtn_filter_3, Texbtn_filter_light_1,
    Texbtn_filter_light_2, Texbtn_filter_light_3, Texbtn_H40_arrow_L, Texbtn_H40_arrow_R, TexPT_btn_light_selecting,
    Texbtn_light_white, TexPT_btn_highlight_1, TexPT_btn_highlight_2, TexPT_btn_highlight_3;

// Lines and backgrounds
inline Texture TexLC_main_bg, TexPT_line1, TexPT_line2, Texdivider_line_1, Texdivider_line_2, Texdivider_line_3,
    Texdivider_line_horizontal_1, Texdivider_line_horizontal_2, Texdivider_line_horizontal_3, Texbar_bg_px,
    Texbth_bg_px, TexMA_box_leather_inside_separate, TexMA_box_leather_inside_separate_2, TexPT_Dark_BG,
    TexPT_Dark_logo_bg, Texadjust_table_bg;

// Bar pieces
inline Texture Texbar_dark_green_frame, Texbar_dark_green, Texbar_bottom_1, Texbar_bottom_2, Texbar_bottom_3,
    Texbar_top, Texbar_top_w490;

// Player and horse data icons
inline Texture TexPT_icon_email, TexPT_Horse_icon, TexPT_User_icon, TexPT_UserGroup_icon, TexPT_Shirt_icon, TexPT_qty1,
    TexPT_qty2, TexPT_qty3, TexPT_star, TexPT_orangeStar, TexBN_horse_star_mating_2, TexBN_horse_star_mating_half_2,
    TexBN_horse_star_mating_2_blue, TexBN_horse_star_mating_half_2_blue, TexClass_Bar, TexClass_Bar2, TexPT_icon_First,
    TexPT_icon_Second, TexPT_icon_Third, TexPT_icon_Fourth, TexPT_icon_Lost, TexPT_icon_Lost_blank, TexPT_btn_no,
    TexPT_btn_yes, TexPT_icon_male, TexPT_icon_female, TexPT_ActionPoint_icon, TexPT_icon_friend;

// Arrows
inline Texture TexMA_style_sign_bg, TexMA_style_arrow1, TexRA_style_arrow_orange, TexMA_arrow_down, TexMA_arrow_up;

// Weather
inline Texture Texbtn_weather_0, TexPT_info_tag_weather_0, TexPT_info_tag_weather_1, TexPT_info_tag_weather_2,
    TexPT_info_tag_weather_3, TexPT_info_tag_weather_4;

// Flags
inline Texture Texflag_AUS, Texflag_DUBAI, Texflag_FRA, Texflag_HK, Texflag_JPN, Texflag_SG, Texflag_UK, Texflag_USA,
    Texflag1_AUS, Texflag1_DUBAI, Texflag1_FRA, Texflag1_HK, Texflag1_JPN, Texflag1_SG, Texflag1_UK, Texflag1_USA;

// Food, training and equipment icons
inline Texture Textable_food_1_carrot, Textable_food_2_wheat, Textable_food_3_beer, Textable_food_4_water,
    Textable_food_5_ginseng, Textable_food_6_oat, Textable_food_7_dark_beer, Textable_food_8_vitamin,
    Textable_food_9_corn_flake, Textable_food_10_carrot_big, Textable_food_11_mints, Textable_food_12_honey,
    Textable_train_1_grass, Textable_train_2_partner_jump, Textable_train_3_gate, Textable_train_4_front,
    Textable_train_5_back, Textable_train_6_swimming, Textable_train_7_slope, Textable_train_8_walk_machine,
    Textable_special, Textable_equipment_1_shoes, Textable_equipment_2_reins, Textable_equipment_3_saddle,
    Textable_equipment_4_face, Textable_equipment_5_mouth, Textable_equipment_6_eye, Textable_equipment_7_leg;

// Training and result bars
inline Texture Textable_bar, Textable_bar_1, Textable_bar_2, Textable_bar_3, Textable_bar_4, Textable_power_bar_bg,
    Textable_power_bar_blue, Textable_power_bar_green, Textable_power_bar_red, Textable_bar_weight, Textag_add_weight,
    Texpower_bar_bg, Texpower_bar_bg_single, Texpower_bar_blue, Texpower_bar_green, Texpower_bar_red;

// Tutorial introduction box
inline Texture Texbox_introduction_arrow_Down, Texbox_introduction_arrow_L, Texbox_introduction_arrow_R,
    Texbox_introduction_arrow_Up, Texbox_introduction_body_1, Texbox_introduction_body_2, Texbox_introduction_body_3,
    Texbox_introduction_bottom_1, Texbox_introduction_bottom_2, Texbox_introduction_bottom_3,
    Texbox_introduction_head_1, Texbox_introduction_head_2, Texbox_introduction_head_3;

// Race entry and rooms
inline Texture Texchat_room_machine_private, Texchat_room_machine_public, Texchat_room_machine_rookie, Texdot_green,
    Texdot_red, Texsign_up_box_gold_tag, Texsign_up_box_international, Texsign_up_box_season, Texsign_up_box_world,
    Texsign_up_box_bg, Texsign_up_box_frame, Texsign_up_box_bg_3bar, Texsign_up_box_frame_3bar;

// Course signs
inline Texture Texsign_change_L_grass, Texsign_change_L_mud, Texsign_change_R_grass, Texsign_change_R_mud,
    Texsign_slope_L_grass, Texsign_slope_L_mud, Texsign_slope_R_grass, Texsign_slope_R_mud, Texsign_straight_L_grass,
    Texsign_straight_L_mud, Texsign_straight_R_grass, Texsign_straight_R_mud;

// Condition signs
inline Texture Texsign_condition_bad, Texsign_condition_normal, Texsign_condition_good, Texsign_condition_thirsty;

// Record and placing tags
inline Texture Textag_record_W, Textag_record_W_1, Textag_record_W_2, Textag_record_W_3, Textag_record_2nd,
    Textag_record_2nd_1, Textag_record_2nd_2, Textag_record_2nd_3, Textag_record_3rd, Textag_record_3rd_1,
    Textag_record_3rd_2, Textag_record_3rd_3, Textag_record_4th, Textag_record_4th_1, Textag_record_4th_2,
    Textag_record_4th_3, Textag_record_Unqualified, Textag_record_Unqualified_1, Textag_record_Unqualified_2,
    Textag_record_Unqualified_3, Textag_record_CI, Textag_record_GI, Textag_record_GI_int, Textag_record_GII,
    Textag_record_GIII, Textag_record_arrow, Textag_record_arrow_2;

// Race numbers, places and bets
inline Texture Textag_result_payout_bg_2, Textag_result_payout_bg_3, TexNSP_x2, TexSH_x2, Texbtn_bet_150x56_tag2,
    Texletter_1st_frame_1, Texletter_1st_frame_2, Texletter_1st_frame_3, Texletter_2nd_frame_1, Texletter_2nd_frame_2,
    Texletter_2nd_frame_3, Texletter_3rd_frame_1, Texletter_3rd_frame_2, Texletter_3rd_frame_3, Textag_bet_payout,
    Textag_bet_payout_diamond, Texbtn_bet_QNo, TexMM_tag, TexMM_tag_R, TexMM_Racetag;

// Skill items
inline Texture Texitem_adaptability_dark, Texitem_explosive_force_dark, Texitem_gate_dark, Texitem_grass_dark,
    Texitem_health_dark, Texitem_mating_dark, Texitem_mud_dark, Texitem_rain_dark, Texitem_slope_dark,
    Texitem_temper_dark, Texitem_turn_left_dark, Texitem_turn_right_dark, Texbtn_skill_launch_dark, Texitem_frame,
    Texitem_frame_no, Texitem_name, Texitem_select_light;

// Horse transport
inline Texture Textransportation_lorry, Textransportation_legend, Textransportation_breeding, Textransportation_retire,
    Texbuy_pasture_stable;

// Social picture
inline Texture TexFB_Photo;

// Pictures that follow what the player has chosen
inline Texture Textag_stamp_enrolled;  // in the language that is set
inline Texture TexMD_Girl;             // the secretary
inline Texture Textrainer;             // the player's portrait

// Numbered pictures; 0 is empty where a family counts from 1.
inline Array<Texture, 127> TexENG;   // the letters, by character code
inline Array<int, 127> TexENGWidth;  // of each letter in pixels; 0: there is no picture of it
inline Array<Texture, 10> TexNo;
inline Array<Texture, 9> TexGirl;
inline Array<Texture, 127> Texget_prize_title;
inline Array<Texture, 12> Texbtn_1, Texbtn_2, Texbtn_3;  // left, middle and right piece of a button, by its type
inline Array<Texture, 6> Texloading, TexPT_status_arrow, TexPT_touch_ripple;
inline Array<Texture, 5> Texconnecting, Texfood_free, Texbtn_skill_launch;
inline Array<Texture, 9> Texfood, Textrain;
inline Array<Texture, 11> Tex3D_cup;
inline Array<Texture, 4> Texbtn_race_local, Texbtn_race_machine, Texbtn_race_world;
inline Array<Texture, 7> TexXQ_HorseHair;
inline Array<Texture, 21> TexMM_No, TexMM_No_black, Texletter, Texbadge_lv, Textag_result_payout_no;

// The moving icons of the horses' skills
inline Array<Texture, 5> Texitem_grass, Texitem_health, Texitem_mud, Texitem_rain, Texitem_slope;
inline Array<Texture, 6> Texitem_gate;
inline Array<Texture, 7> Texitem_adaptability, Texitem_mating, Texitem_temper;
inline Array<Texture, 8> Texitem_explosive_force;
inline Array<Texture, 9> Texitem_turn_left, Texitem_turn_right;

// The texture itself if it holds a picture, else the picture of that name.
Texture LoadTextureFromRes(Texture lTexture, std::string_view lResources);

void LoadPublicTexture();  // at every opening of the start scene; later ones read only what may have changed
void LoadGirl();           // the chosen secretary, picture and name
void LoadTrainer();        // the portrait, once

}  // namespace PubF

// Fields and the names of their pictures; loads those that are still empty. Screens load their own pictures so too.
struct PictureField {
  Texture& field;
  std::string_view name;
};
void load_pictures(std::initializer_list<PictureField> fields);

// A row of numbered pictures, from cell `first` on: "box_" 1 "_head" is in cell 1, or in cell 0 if `shift` is 1.
void load_numbered(std::span<Texture> cells, int first, std::string_view before, std::string_view after = "",
                   int shift = 0);
