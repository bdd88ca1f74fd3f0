// Who guards the selected cell of the dungeon, and what lies behind him.
#include "dungeon/depth_bands.h"
#include "dungeon/dungeon_control.h"
#include "engine/text.h"
#include "formations/formations.h"
#include "heroes/enemy_card.h"
#include "heroes/enemy_party.h"
#include "menu/filling.h"
#include "net/load_data.h"
#include "net/server_urls.h"

namespace {

template <class T>
T selected(const DungeonCells<T>& cells) {
    // Nothing is checked here, unlike in DungeonMap::value: the selected index and depth must
    // already lie within the map.
    return cells[DungeonControl::Selected_Dungeon_Slot_X_Array][DungeonControl::Selected_Dungeon_Slot_Y];
}

void show_zone_rewards() {
    constexpr int mine = 6;  // has all icons that are left
    const int zone = selected(DungeonControl::DC->Array_zoneType);
    for (int icon = 0; auto& reward : Game_Control::GC->D_Reward_array) {
        // Zones count from 1, icons from 0: zone 1 shows the first icon alone, while zone 6 shows
        // the sixth and all after it. Zone 0 shows none.
        reward->show(std::min(icon + 1, mine) == zone);
        ++icon;
    }
}

}  // namespace

Task<> LoadData::GetDungeonEnemyPreview() {
    const Blocked blocked;
    const Ref<Node> content = Game_Control::GC->Alpha_Panel_Level_Info_dungeon;
    content->hide();
    const Filling filling(content);
    const Reply reply =
        co_await post(ServerUrls::StatGetUrl, session_form("m_dungeon_load_enemy_preview")
                                                  .add("width", DungeonControl::Selected_Dungeon_Slot_X)
                                                  .add("height", DungeonControl::Selected_Dungeon_Slot_Y));
    // The parser has filled the slots by the time it returns true; after a failure neither rewards
    // nor panel are brought up from here.
    if (!reply || !ParseDungeonEnemyPreview(reply.text)) co_return;
    show_zone_rewards();
    // Set before show, so that the panel doesn't stand there at full strength before its animation
    // begins.
    content->opacity = 0;
    content->show();
    content->play();
}

// A closing mark means that nobody gets at him now.
bool LoadData::ParseDungeonEnemyPreview(const std::string& answer) {
    const DungeonControl& dungeon = *DungeonControl::DC;
    const int depth = DungeonControl::Selected_Dungeon_Slot_Y;
    const int red_stars = depth_bands[band_of(depth)].red_stars;
    const auto grow_with_depth = [&](const Slot& card, Unit& enemy) {
        // A band with a negative number has no red stars, and the card keeps the picture it has.
        if (red_stars >= 0) card.Stars_icon->picture = Game_Control::GC->Star_unit_outline[red_stars];
        strengthen(enemy, enemy_strength(depth));
    };

    // With the mark, only the text before it describes the party; without it, the whole answer
    // does. The party is shown either way, and the mark merely decides between the button and the
    // text that says he can't be attacked.
    const auto barred = before_last(answer, mark::barred_circle);
    const auto power = show_enemy_party(barred.value_or(answer), dungeon.Dungeon_enemy_slot,
                                        enemy_level(depth, selected(dungeon.Array_EnemyPower)), grow_with_depth);
    // Leaves button, text and PowerDungeonDefender as they were.
    if (!power) return false;
    dungeon.Button_Select_Hero_Dungeon->show(!barred);
    dungeon.Text_unableToAttack->show(barred.has_value());
    Game_Control::PowerDungeonDefender = *power;
    update_start_button(*find_formation("Dungeon"));
    return true;
}
