#include "content/models/horse.h"

#include <string>
#include <utility>

#include "content/models/horse_bones.h"
#include "content/models/horse_gaits.h"
#include "content/models/horse_shape.h"
#include "content/models/scenery.h"

namespace {

using namespace Horse;
using Motion = std::function<void(float, Model::Pose)>;

struct Row {
  int number;  // of the parameter that leads here; -1 for none
  const char* name;
  float length;
  Motion pose;
  const char* then = "";  // of those that play once
  float fade = 0.2f;
};

Motion galloping(const Gallop& way) {
  return [way](float phase, Model::Pose pose) { gallop(phase, pose, way); };
}
Motion walking(const Walk& way) {
  return [way](float phase, Model::Pose pose) { walk(phase, pose, way); };
}
Motion standing(Idle idle) {
  return [idle](float phase, Model::Pose pose) { stand(phase, pose, idle); };
}

Model horse(bool with_reins, const char* parameter, const std::vector<Row>& rows) {
  Model made = body_model(with_reins);
  for (const Row& row : rows) {
    made.states.push_back({row.name, row.length, row.pose, row.then[0] == 0, row.then, row.fade});
    if (row.number >= 0) made.leads.push_back({parameter, row.number, row.name});
  }
  return made;
}

// Turns neck and head together: degrees for a value of 1.
void bend_neck(Model& model, const char* parameter, glm::vec3 degrees) {
  for (const auto& [bone, share] : {std::pair{neck + 1, 0.25f}, {neck + 2, 0.35f}, {int(head), 0.4f}})
    model.bends.push_back({parameter, bone, degrees * share});
}

}  // namespace

const Model& race_horse() {
  static const Model model = [] {
    const Gallop full{.effort = 1}, easy{.effort = 0.4f};
    Model made =
        horse(true, "HorseAction",
              {
                  {11, "RaceHsStandA", stand_time, standing(Idle::plain)},
                  {1, "RaceHsAddSp01", gallop_time, galloping(easy)},
                  {2, "RaceHsAddSp02", gallop_time, galloping({.effort = 0.7f})},
                  {3, "RaceHsSlowDn", slow_time, slow_down},
                  {4, "RaceHsSp01TurnLA", gallop_time, galloping({.effort = 0.5f, .lean = -3})},
                  {5, "RaceHsSp01TurnLB", gallop_time, galloping({.effort = 0.6f, .lean = -6})},
                  {6, "RaceHsSp01TurnRA", gallop_time, galloping({.effort = 0.5f, .lean = 3, .left_lead = false})},
                  {7, "RaceHsSp01TurnRB", gallop_time, galloping({.effort = 0.6f, .lean = 6, .left_lead = false})},
                  {8, "RaceHSAddSp03", gallop_time, galloping(full)},
                  {9, "RaceHsSP03LFG_ABC", gallop_time, galloping(full)},
                  {10, "RaceHsSP03RFG_ABC", gallop_time, galloping({.effort = 1, .left_lead = false})},
                  {12, "RaceHsStandB", 1.3f, standing(Idle::nod), "RaceHsStandA"},
                  {13, "RaceHsStandE", 1.35f, standing(Idle::restless), "RaceHsStandA"},
                  {20, "Finish20", gallop_time, galloping(easy)},
                  {21, "Finish21", gallop_time, galloping(easy)},
                  {22, "Finish22", gallop_time, galloping(easy)},
                  {23, "Finish23", gallop_time, galloping(easy)},
                  {-1, "HorseReady", jump_time, jump_out, "RaceHsAddSp01"},
              });
    for (Model::State& state : made.states)
      if (state.name.starts_with("Finish")) state.lasts = finish_time;
    bend_neck(made, "HeadLR", {0, -11, 0});  // to the left
    bend_neck(made, "HeadUpDown", {-7, 0, 0});
    return made;
  }();
  return model;
}

const Model& parade_horse() {
  return scenery([] {
    return horse(false, "",
                 {
                     {-1, "HorseWalkA(a)", 1.75f / 1.5f, walking({.spirit = 0.55f})},
                     {-1, "HorseWalkA(b)", 1.75f / 1.5f, walking({.spirit = 0.35f})},
                     {-1, "HorseWalkB(a)", 1.70f / 1.5f, walking({.stride = 1.7f, .spirit = 0.8f})},
                     {-1, "HorseWalkB(b)", 1.60f / 1.5f, walking({.stride = 1.6f, .spirit = 1.1f})},
                     {-1, "HorseWalkC", 1.80f / 1.5f, walking({.stride = 1.8f, .spirit = 0})},
                 });
  });
}

const Model& stable_horse() {
  return scenery([] {
    const char* const base = "StablesIdleA";
    Model made = horse(false, "StableHorse",
                       {
                           {1, base, stand_time * 1.5f * at_ease_spells, standing(Idle::at_ease), "", 0.5f},
                           {2, "StablesIdle2", 3.5f, standing(Idle::look_left), base, 0.5f},
                           {3, "StablesIdle3", 3.5f, standing(Idle::look_right), base, 0.5f},
                           {4, "StablesIdle4", 2.5f, standing(Idle::nod), base, 0.5f},
                           {5, "StablesIdle5", 7, standing(Idle::rest_leg), base, 0.5f},
                           {6, "StablesIdle6", 3, standing(Idle::paw), base, 0.5f},
                           {7, "StablesIdle7", 2, standing(Idle::shake), base, 0.5f},
                           {8, "StablesIdle8", 4, standing(Idle::stretch), base, 0.5f},
                           {9, "Eating", 8, standing(Idle::chew), base, 0.5f},
                       });
    bend_neck(made, "HPHorseHeadUPDN", {-10, 0, 0});
    return made;
  });
}

// The stroll is played at twice its speed and covers a third of a metre a second then.
const Model& ranch_horse() {
  return scenery([] {
    return horse(false, "RanchMove",
                 {
                     {0, "StableIdleA", stand_time * 2, standing(Idle::plain), "", 0.8f},
                     {1, "PRing_HorseWalk01", 5.4f, walking({.stride = 0.9f, .spirit = 0.2f}), "", 0.5f},
                     {2, "Grazing", 20, standing(Idle::graze), "", 1.5f},
                     {-1, "PRing_HorseWalk02", 1.1f, walking({.spirit = 0.5f})},
                 });
  });
}

const Model& swimming_horse() {
  return scenery([] { return horse(false, "", {{-1, "Swimming", 1.3f, swim}}); });
}
