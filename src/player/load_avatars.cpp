// The panel where the player chooses an avatar or a frame. Its avatars come when it first opens.
#include "engine/label.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "heroes/evolution/form_skins.h"
#include "heroes/hero_look.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/list_reveal.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "player/select_avatar.h"

namespace {

using Entries = std::vector<Ref<SelectAvatar>>;

// Copies the prefab into the content, dresses the copy and appends it to the entries. When there
// is no copy, or it has no SelectAvatar, the result is null and the entries stay as they were. A
// skin of 0 means a plain avatar; from 1 on the entry counts as a skin.
Ref<SelectAvatar> add_entry(Entries& entries, Ref<Node> content, const Avatar& avatar, int skin = 0) {
    const auto& menu = *Game_Control::GC;
    Node* node = copy(menu.Avatar_Prefab, content);
    Ref<SelectAvatar> entry = node ? node->get<SelectAvatar>() : nullptr;
    if (!entry) return {};
    if (auto* button = node->get<Control_Panel>()) button->Target = menu.Panel_Change_Avatar;
    entry->type = avatar.type;
    entry->grade = avatar.grade;
    entry->is_gold = avatar.gold;
    entry->is_skin = skin > 0;
    dress({.picture = entry->Avatar_image, .pictures = "a_"}, avatar.type, avatar.grade, avatar.gold, skin);
    entries.push_back(entry);
    return entry;
}

// A form is known by its type and grade together, so one that is already listed gets no second
// entry. This lets the function serve both the first filling and avatars earned later.
void add_avatars(const std::vector<Avatar>& avatars) {
    auto& menu = *Game_Control::GC;
    Entries& entries = menu.All_Avatar_list;
    for (const Avatar& avatar : avatars) {
        const auto same = std::ranges::find_if(
            entries, [&](auto& entry) { return entry->type == avatar.type && entry->grade == avatar.grade; });
        if (same == entries.end()) {
            add_entry(entries, menu.Content_Avatar, avatar);
        } else {
            (*same)->is_gold = true;  // only a gold avatar makes a form come twice
        }
    }
    // Types go upwards and, within a type, grades go downwards because the grade is negated:
    // (2,3), (1,1), (1,5) become (1,5), (1,1), (2,3). The nodes then take their places from the
    // sorted list, since new copies were appended to it without regard to order.
    std::ranges::stable_sort(entries, {}, [](auto& entry) { return std::pair(entry->type, -double(entry->grade)); });
    for (std::size_t i = 0; i < entries.size(); ++i) entries[i]->node()->set_sibling_index(i);
}

// One switch for the four fades: cleared when the panel is prepared and set when it ends. Three of
// the flags are handed to the fade_in calls at the end of the file.
void stop_fading_in(bool stop) {
    Game_Control::stopCorountineSmoothAvatar = Game_Control::stopCorountineSmoothAvatarFrame =
        Game_Control::stopCorountineSmoothAvatarSkin = Game_Control::stopCorountineSmoothChatRamka = stop;
}

// The flags have to be cleared before the loading starts, or its fades would find the stop left
// from the last closing. It returns true at once and doesn't wait for the server.
bool prepare_panel(Control_Panel&) {
    stop_fading_in(false);
    Game_Control::block_alpha_avatar = true;
    LoadData::LD->start(LoadData::LD->StartLoadAvatar());
    return true;
}
ENGINE_AT_START(panel_preparations()["Panel_Change_Avatar"] = prepare_panel;)
ENGINE_AT_START(panel_endings()["Panel_Change_Avatar"] = [] { stop_fading_in(true); };)

}  // namespace

// Three fields make an avatar: 4, 2 and 1 give type 4, grade 2, in gold. A third field other than
// "1" means not gold. Records whose type or grade is no number are skipped and the rest are kept.
std::vector<Avatar> read_avatars(std::string_view list) {
    std::vector<Avatar> avatars;
    for (const Fields& record : records(split(list, mark::dash, "_"), 3)) {
        const auto type = read_int(record[0]), grade = read_int(record[1]);
        if (type && grade) avatars.push_back({*type, *grade, record[2] == "1"});
    }
    return avatars;
}

// Until the panel has been filled for the first time, it finds what was earned by itself.
void earn_avatars(const std::vector<Avatar>& avatars) {
    if (LoadData::_firstLoadAvatars) add_avatars(avatars);
}
// The form takes the place of the grade. The entry goes to the end of the skins, which aren't
// sorted as the avatars are.
void add_skin_avatar(int type, int form, int skin) {
    auto& menu = *Game_Control::GC;
    if (LoadData::_firstLoadAvatars) add_entry(menu.All_Avatar_list_skin, menu.Content_Avatar_Skin, {type, form}, skin);
}

// Takes one of two ways: once the panel has been filled it only shows the avatars again, before
// that it asks the server and fills avatars, skins and frames in turn.
Task<> LoadData::StartLoadAvatar() {
    auto& menu = *Game_Control::GC;
    if (_firstLoadAvatars) {
        set_opacity(menu.All_Avatar_list, 0);
        menu.Scroll_avatar->scroll->position.y = 1;
        co_await end_of_frame();
        // The flag is read and cleared in one step, so one opening starts one fade. If it was
        // cleared during the awaited frame, the avatars are made visible at once, as they were set
        // to 0 above.
        if (std::exchange(Game_Control::block_alpha_avatar, false)) {
            start(SmoothShowAvatars());
        } else {
            set_opacity(menu.All_Avatar_list, 1);
            Game_Control::stopCorountineSmoothAvatar = false;
        }
        co_return;
    }

    Blocked blocked;
    const Ref<Node> lists[] = {menu.Scroll_avatar, menu.Scroll_avatar_skin};
    for (auto& list : lists) list->canvas_on = false;  // they are empty, and say why
    const Reply reply = co_await post(ServerUrls::StatGetUrl, session_form("m_load_avatars"));
    // The double line divides the avatars from the holders of the special frames. A reply without
    // it counts as not loaded.
    const bool loaded = reply && after_first(reply.text, mark::double_line);
    if (Label* why_empty = menu.Scroll_avatar_skin->get<Label>())
        why_empty->show_key(loaded ? "no_skin_avatars" : "not_loaded");
    if (loaded) co_await seconds(0.1);
    for (auto& list : lists) list->canvas_on = true;
    // The flag is looked at again because another run may have filled the panel while this one
    // waited; going on would add the skins twice.
    if (!loaded || _firstLoadAvatars) co_return;
    ParseAvatarList(reply.text);
    FillAvatarPanel();
    CheckExclusiveFrames(reply.text);
    // Set last, and only after success: until then earn_avatars and add_skin_avatar add nothing,
    // and after a failed request the next opening asks again.
    _firstLoadAvatars = true;
}

void LoadData::ParseAvatarList(const std::string& answer) {
    add_avatars(read_avatars(before_last(answer, mark::double_line).value_or(answer)));
    set_opacity(Game_Control::GC->All_Avatar_list, 0);
    start(SmoothShowAvatars());
}

// The index in AllUnits_Evol is the hero's type. Types without a tree, or whose skin isn't ready,
// are passed over. Looks count from 1 because 0 stands for no skin, while is_owned counts from 0:
// is_owned[1] decides about look 2.
void LoadData::FillAvatarPanel() {
    auto& menu = *Game_Control::GC;
    for (std::size_t type = 0; type < menu.AllUnits_Evol.size(); ++type) {
        const Ref<EvolutionInfoTree> tree = menu.AllUnits_Evol[type];
        if (!tree || !tree->skin_ready) continue;
        for (auto& [form, progress, is_owned] : skins_by_form)
            for (int look = 1; look <= 3; ++look)
                if (*tree.*is_owned[look - 1])
                    add_entry(menu.All_Avatar_list_skin, menu.Content_Avatar_Skin, {int(type), form}, look);
    }
    start(SmoothShowAvatarSkins());
}

// Each of two frames belongs to a single player of the whole server.
static void allow_frames_of_the_first(const std::string& answer) {
    // After the double line, field 1 names the holder of the frame at place 4 and field 2 that of
    // place 12. Each is compared with the player's own id, so a frame is also refused again when
    // someone else holds it.
    const Fields holders = split(after_first(answer, mark::double_line).value_or(""), mark::dash);
    for (auto [field, place] : {std::pair(1, 4), std::pair(2, 12)})
        allow_frame(place, at(holders, field) == std::to_string(Game_Control::Player_ID));
}

void LoadData::CheckExclusiveFrames(const std::string& answer) {
    allow_frames_of_the_first(answer);
    start(SmoothShowAvatarFrames());
}

// Sends the same request as the panel but uses only the part about frames. Without a double line
// in the reply the frames stay as they are.
Task<> pass_on_frames_of_the_first() {
    const Reply reply = co_await post_quietly(ServerUrls::StatGetUrl, session_form("m_load_avatars"));
    if (reply && after_first(reply.text, mark::double_line)) allow_frames_of_the_first(reply.text);
}

Task<> LoadData::SmoothShowAvatars() {
    co_await fade_in(Game_Control::GC->All_Avatar_list, Game_Control::stopCorountineSmoothAvatar);
}
Task<> LoadData::SmoothShowAvatarSkins() {
    co_await fade_in(Game_Control::GC->All_Avatar_list_skin, Game_Control::stopCorountineSmoothAvatarSkin);
}
Task<> LoadData::SmoothShowAvatarFrames() {
    co_await fade_in(Game_Control::GC->All_AvatarFrame_list, Game_Control::stopCorountineSmoothAvatarFrame);
}
