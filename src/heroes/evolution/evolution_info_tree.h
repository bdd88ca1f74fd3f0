// All that is known of one hero type: its evolution tree, passives, basic values and skins.
#pragma once

#include "engine/engine.h"

class EvolutionInfoTree : public Component {
public:
    // By form 0 to 8: "0" for none, or passives as "number_value_value" with "/" between them.
    std::vector<std::string> Passive;
    std::vector<std::string> Passive_Leader_4;  // of four-star leaders, by grade
    std::vector<std::string> Passive_Leader_5;  // of leaders with more stars, by grade - 3 * (stars - 4)

    int exception_1 = 0, exception_2 = 0, exception_3 = 0;  // hero types that get nothing from such a leader
    // As a leader: the values of his skill by grade, with "/" between them, once the skill is there.
    bool skill_ready = false;
    std::vector<std::string> skill_leader_value;
    int leader_number_skill = 0;  // the passive whose icon it has

    // Before stars and levels.
    int basic_hp = 0, basic_damage = 0, basic_defense = 0, basic_speed = 0, basic_accuracy = 0;
    int type_evol = 0;  // the shape of the type's tree, 1 to 6

    // skin_6_0: the player owns the first skin of form 6.
    bool skin_ready = false;  // the type has skins
    bool skin_6_0 = false, skin_6_1 = false, skin_6_2 = false;
    bool skin_7_0 = false, skin_7_1 = false, skin_7_2 = false;
    bool skin_8_0 = false, skin_8_1 = false, skin_8_2 = false;
    int progress_6_1 = 0, progress_7_1 = 0, progress_8_1 = 0;  // to the form's free first skin, which opens at 5000

    // How the tree is drawn. Lists by form may have empty places.
    std::vector<Ref<Node>> Need_Evol_Unit;                      // its places, each with an EvolutionLinks, by form
    std::vector<Vec2> Evol_icon_position;                       // where they stand, by form
    std::vector<Ref<Node>> Need_Evol_Line;                      // the lines between them
    std::vector<Ref<Node>> Remove_Evol_Unit, Remove_Evol_Line;  // hidden while this tree is shown
    std::vector<Ref<Node>> Razriv_1, Razriv_2;                  // broken lines shown while a form is chosen, by form
    std::vector<Ref<Node>> Disable_Line, Disable_Line_2;        // lines hidden while a form is chosen, by form
};

// Of every hero type and neutral creature, by type. They stand on `holder`; the places and lines of their trees are
// still missing.
std::vector<Ref<EvolutionInfoTree>> make_evolution_records(Node& holder);

// Draws the trees that the records need, beside the originals of a place, which has an EvolutionLinks, of a line, and
// of a broken one.
void draw_evolution_trees(const std::vector<Ref<EvolutionInfoTree>>& records, Ref<Node> place, Ref<Node> line,
                          Ref<Node> broken_line);

// The branches that a form has given up begin with a broken line.
void break_lines(const EvolutionInfoTree& tree, int form);
