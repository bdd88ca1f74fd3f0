// Where the player's friends stand on the campaign maps: each with his avatar above the level that he has reached.
#include "campaign/campaign_map.h"
#include "campaign/map_levels.h"
#include "engine/text.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/friend_info.h"
#include "player/player_look.h"

namespace {

void clear_markers(const CampaignMap& map) {
    for (auto& marker : map.friends) {
        if (!marker->ParentMap) continue;
        marker->node()->hide();
        marker->Ramka_count_friends_map->hide();
        // Several markers can share a level; the first one met empties its list, and emptying it
        // again changes nothing.
        marker->ParentMap->Friend_list.clear();
        marker->ParentMap = {};
    }
}

// Positions are counted on through all difficulties.
Ref<Map_Levels> level_at(const CampaignMap& map, int position) {
    // Counted from 0. Position 269 lies in block 1 and gives index 0, the first level again. The
    // limit keeps position 1341 at index 268, behind the last level, where it would otherwise wrap
    // round to the first.
    constexpr int last_difficulty = 4;
    // Position 0 would otherwise give index -1.
    if (position < 1) return {};
    return at(map.levels, position - 1 - levels_of_a_map * std::min((position - 1) / levels_of_a_map, last_difficulty));
}

void put_above(Node& marker, const Node& level) {
    // With the same parent, the level's position can serve directly as the base for the marker's.
    marker.set_parent(level.parent());
    marker.position = level.position + Vec3(0, level.shown() ? 100 : 40);
}

// Of several on a level the first stands for all.
void join_friends(Ref<Friend_info> marker, Map_Levels& level) {
    auto& there = level.Friend_list;
    // Asked before push_back, while an empty list still means that this friend is the first. The
    // second friend turns on the first one's counter, which then reads x2, and stays hidden
    // himself.
    marker->node()->show(there.empty());
    if (!there.empty()) there.front()->Ramka_count_friends_map->show();
    there.push_back(marker);
    there.front()->Text_friend_map_level->text = "x" + std::to_string(there.size());
    marker->ParentMap = &level;
    put_above(*marker->node(), *level.node());
}

void show_friends(const CampaignMap& map, const std::string& answer) {
    clear_markers(map);
    // The place moves on for every row, even one that is then skipped, so a row always belongs to
    // the marker of the same number. Rows beyond the last marker are dropped.
    for (std::size_t place = 0; const Fields& row : records(split(answer, mark::dash), 8)) {
        const Ref<Friend_info> marker = at(map.friends, place++);
        int position = 0;
        // The numbers are checked before the texts of fields 1, 2, 3 and 6 are shown; a row that
        // fails leaves its marker hidden.
        if (!marker || !take_fields(row, {{0, marker->friend_id},
                                          {2, marker->friend_level},
                                          {4, marker->serv_number},
                                          {5, position},
                                          {7, marker->reputation}}))
            continue;
        const Ref<Map_Levels> level = level_at(map, position);
        if (!level) continue;
        marker->friend_name = row[1];
        marker->Text_Friend_level->text = row[2];
        show_player(marker->friend_avatar_image, marker->friend_ramka_image, marker->Reputation_back, row[3], row[6],
                    marker->reputation);
        join_friends(marker, *level);
    }
}

Task<Reply> ask_for_friends(const char* method, int difficulty) {
    return post_quietly(ServerUrls::ViewerStatGetUrl,
                        session_form(method).add("PlayerServ", ServerUrls::ActiveServer).add("difficult", difficulty),
                        {.players_words = true});
}

}  // namespace

Task<> LoadData::FriendsCampaing() {
    const Reply reply = co_await ask_for_friends("m_friendCampaign_New", Campaing_Level::CurrentDifficult);
    // Without a reply the old markers stay, because they are cleared only when an answer is shown.
    if (reply) ParseFriendsCampaignProgress(reply.text);
}

Task<> LoadData::FriendsCampaingElite() {
    const Reply reply = co_await ask_for_friends("m_friendCampaign_elite_New", Campaing_Level::CurrentDifficultElite);
    if (reply) ParseFriendsCampaignProgressElite(reply.text);
}

void LoadData::ParseFriendsCampaignProgress(const std::string& answer) { show_friends(normal_map(), answer); }
void LoadData::ParseFriendsCampaignProgressElite(const std::string& answer) { show_friends(elite_map(), answer); }
