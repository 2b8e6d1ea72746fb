// What the files of the pages give to the tables in pages.cpp and scenes.cpp.
#pragma once
#include <memory>

#include "engine/scene.h"

void draw_gui_page();
void draw_horse_page();
void build_horse_page();
void draw_foal_page();
void build_foal_page();
void draw_texts_page();
void draw_boxes_page();
void draw_buttons_page();
void draw_box_page();
void draw_world_page();
void build_world_page();
void draw_coats_page();
void draw_silks_page();
void draw_horse_panels_page();
void draw_race_panels_page();
void draw_table_page();
void draw_top_places_page();
void draw_people_page();
void draw_courses_page();
void draw_frame_page();
void draw_race_page();

std::unique_ptr<Component> make_boxes_screen();
std::unique_ptr<Component> make_frame_screen();
