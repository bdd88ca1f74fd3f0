// A node that code reaches for though no scene fills it in is missed in silence: writes vanish, reads give defaults.
#include <gtest/gtest.h>

#include "engine/engine.h"
#include "engine/files.h"
#include "engine/scene_files.h"
#include "engine/text.h"
#include "program/game_files.h"
#include "scripted_network.h"

namespace {

using Names = std::set<std::string>;

const Names known_gaps = {
    // Code itself fills these: with lists that it makes, and with what the pressed button stands for.
    "Control_Panel.EnableCanvas", "Game_Control.All_Avatar_list", "Game_Control.All_Avatar_list_skin",
    "Game_Control.Evolution_blinks_line", "Game_Control.Log_console",
    // The dungeon is drawn in tiles. It may also hold cells that are objects of their own.
    "absent.CheckVisibleDungPlace", "DungeonControl.ListDungeon", "DungeonControl.Wall_enter"};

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
    for (auto scene :
         {"Login", "Main", "Battle", "Battle_Generator", "Labyrinth", "Advertisement", "Second_start", "Word_Table"}) {
        load_scene(scene);
        advance(0);
        note_what_scenes_fill(present, filled);
    }
    Node* maze = add_scene("Maze").add_root("Maze");  // which code builds of these
    for (auto piece : {"Maze_enemy", "Maze_saw", "Maze_arrow", "Maze_spikes", "Maze_spike_plate"})
        add_piece(piece, maze);
    note_what_scenes_fill(present, filled);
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

std::string only_in(const Names& these, const Names& those) {
    std::string names;
    std::ranges::for_each(these, [&](auto& name) { names += those.contains(name) ? "" : name + " "; });
    return names;
}

TEST(Scenes, FillWhatTheCodeUses) {
    const Names gaps = find_gaps();
    EXPECT_EQ(only_in(gaps, known_gaps), "") << "no scene fills these";
    EXPECT_EQ(only_in(known_gaps, gaps), "") << "these are filled or no longer used: take them off the list";
}

}  // namespace
