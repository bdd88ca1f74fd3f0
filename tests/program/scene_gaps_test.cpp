// A node that code reaches for though no scene fills it in is missed in silence: writes vanish, reads give defaults.
#include <gtest/gtest.h>

#include "engine/engine.h"
#include "engine/files.h"
#include "engine/text.h"
#include "program/game_files.h"
#include "scripted_network.h"

namespace {

using Names = std::set<std::string>;

// What features still to come will fill, and the components that no scene has yet. It ends empty.
const char* const known_gaps = R"(
absent: Arrow CheckVisibleDungPlace Enemy GoogleServicesChecker Saw Trap_root Traps
Battle_Control: Blur_Gray_Camera CS Canvas_Background Canvas_Result_Battle Pause_Arena
Bosses: Background_boss
Control_Panel: BlurCanvas DisableCanvas EnableCanvas
DungeonControl: ListDungeon Wall_enter
Game_Control: All_Avatar_list All_Avatar_list_skin Background_bottom_hero_info Background_bottom_leader_info
    Background_panel_heroes Canvas_Background Canvas_Root_PanelsPopup Canvas_Root_PanelsPopup2 Evolution_blinks_line
    Icon_Rank_root Input_Change_Count_Key Log_console Map_Button_Back_canvas Map_Button_Back_canvas_Elite
    Map_Ramka_canvas Map_Ramka_canvas_Elite Panel_SelectAdventure ParticleForLeader_History_Left
    ParticleForLeader_History_Right Ramka_passive_info_leader Red_Point_Adventure Red_Point_Arena_Reward
    Red_Point_Arena_rank Selected_Ads back_block_unit_evol_coll_2 back_block_unit_evol_coll_3 icon_blacksmith
    icon_block_unit_evol_coll_off_2 icon_block_unit_evol_coll_off_3 icon_block_unit_evol_coll_on_2
    icon_block_unit_evol_coll_on_3 icon_skill_info_leader
Item: Text_stat_art_2
)";

// Without comments and the lists that only declare members for scenes.
std::string read_code() {
    std::string code;
    for (auto& file : std::filesystem::recursive_directory_iterator(game_folder() / "src")) {
        if (!file.is_regular_file()) continue;
        const std::string text = read_file(file).value();
        for (std::string_view line : split(text, "\n")) (code += line.substr(0, line.find("//"))) += ' ';
    }
    std::string spoken;
    for (std::size_t at = 0, list; at < code.size(); at = std::min(code.find(')', list), code.size())) {
        list = std::min({code.find("MEMBERS(", at), code.find("SCENE_NODES(", at), code.size()});
        spoken += code.substr(at, list - at);
    }
    return spoken;
}

Names words_of(const std::string& code) {
    Names words;
    std::string word;
    for (char c : code) {
        if (std::isalnum(static_cast<unsigned char>(c)) || c == '_') {
            word += c;
        } else if (!word.empty()) {
            words.insert(std::exchange(word, ""));
        }
    }
    return words;
}

void note_what_scenes_fill(Names& present, Names& filled) {
    for_each_node([&](Node& node) {
        for (auto& component : node.components()) {
            const Type& type = component->type();
            present.insert(type.name);
            for (auto& [name, member] : type.members) {
                if (!member.kind->redirect) continue;
                member.kind->redirect(member.place(*component), [&](Object* filling) {
                    filled.insert(type.name + "." + name);
                    return filling;
                });
            }
        }
    });
}

Names find_gaps() {
    new_device();
    read_game_files();
    Names present, filled, gaps;
    for (auto scene : {"Login", "Main", "Battle", "Battle_Generator", "Labyrinth", "Advertisement", "Second_start"}) {
        load_scene(scene);
        advance(0);
        note_what_scenes_fill(present, filled);
    }
    const std::string code = read_code();
    const Names used = words_of(code);
    for (auto& [name, type] : Type::all()) {
        if (code.find("class " + name + " ") == code.npos) continue;  // or a test's own
        for (auto& [member, kind] : type->members) {
            const std::string whole = name + "." + member;
            if (kind.kind->refer && used.contains(member) && !filled.contains(whole))
                gaps.insert(present.contains(name) ? whole : "absent." + name);
        }
    }
    return gaps;
}

Names read_known_gaps() {
    Names gaps;
    std::string component;
    for (const std::string& word : types::words(known_gaps)) {
        if (word.ends_with(':')) {
            component = word.substr(0, word.size() - 1) + ".";
        } else {
            gaps.insert(component + word);
        }
    }
    return gaps;
}

std::string only_in(const Names& these, const Names& those) {
    std::string names;
    std::ranges::for_each(these, [&](auto& name) { names += those.contains(name) ? "" : name + " "; });
    return names;
}

TEST(Scenes, FillWhatTheCodeUses) {
    const Names gaps = find_gaps(), known = read_known_gaps();
    EXPECT_EQ(only_in(gaps, known), "") << "no scene fills these";
    EXPECT_EQ(only_in(known, gaps), "") << "these are filled or no longer used: take them off the list";
}

}  // namespace
