/*
 * Brings the player from a battle back into the menus. show_menus makes the main scene visible,
 * and ReturnFrom picks the music and one of three routines: the arena's, a full load of what has
 * changed, or a request for energy alone. The requests run behind a cover picture, which is lifted
 * once they are over, whether or not they succeeded. After a full load a newly opened level, its
 * story, the tutorial and the request for a rating may follow.
 */
#include "battle/results/return_from_battle.h"

#include "battle/battle_types.h"
#include "battle/results/after_battle.h"
#include "campaign/campaign_map.h"
#include "campaign/map_levels.h"
#include "collection/collection.h"
#include "dungeon/dungeon_control.h"
#include "formations/formations.h"
#include "menu/control_panel.h"
#include "menu/effect_click.h"
#include "net/check_session.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/energy_control.h"
#include "player/referal_control.h"
#include "quests/check_new_day.h"
#include "quests/quest_numbers.h"
#include "settings/feedback.h"
#include "settings/music.h"
#include "story/lessons.h"
#include "story/story.h"

namespace {

// Goes at the end, whatever went wrong before.
struct Cover {
    // Must stay declared before picture, whose initializer reads it.
    bool of_labyrinth;
    Ref<Node> picture;
    explicit Cover(int battle_type)
        : of_labyrinth(battle_type == labyrinth_battle),
          picture(of_labyrinth ? Game_Control::GC->Background_ReturnLab : Game_Control::GC->Background_ReturnBattle) {}
    // A copy would hide the picture and the black panel when it is destroyed, while the routine
    // still needs them.
    Cover(const Cover&) = delete;
    ~Cover() {
        picture->hide();
        Story::ST->BlackPanel->hide();
    }

    Task<> lift(double time) const {
        if (of_labyrinth) co_await seconds(0.1);
        picture->play();
        co_await seconds(time);
    }
};

// The cover alone wouldn't tell that something goes on behind it.
Task<Reply> ask_behind_cover(Form form) {
    // Lives until the reply is there. That is why the reply is awaited here and the task of post()
    // isn't simply handed on.
    const Blocked waiting;
    const Reply reply = co_await post(ServerUrls::StatGetUrl, std::move(form), {.limit_seconds = return_limit});
    co_return reply;
}

void begin_music(int battle_type) {
    const Ref<Music> music = Music::Mus;
    if (!music) return;
    // All three get their volume back, not just the one about to play, since any of them may be
    // wanted next.
    for (auto& faded : {music->Menu_Music_source, music->Dungeon_source, music->Labyrinth_source})
        faded->sound->set_volume(1);
    const Ref<Node> source = battle_type == dungeon_battle     ? music->Dungeon_source
                             : battle_type == labyrinth_battle ? music->Labyrinth_source
                                                               : music->Menu_Music_source;
    if (Music::_Music) source->sound->play();
}

Form ask_for_energy(int battle_type) { return session_form("m_EnergyAfterBattle", {{"typeReturn", battle_type}}); }

void take_energy(const std::string& answer) {
    DungeonControl& dungeon = *DungeonControl::DC;
    int energy = 0, day_left = 0;
    // The first number is the field's position in the answer. If it can't be read, neither the
    // energy nor the lamps are shown anew.
    const bool readable = take_fields(split(answer, mark::dash), {{0, EnergyControl::EC->TimeRestore},
                                                                  {1, energy, 0},
                                                                  {2, EnergyControl::Max_Energy, 0},
                                                                  {3, dungeon.time_dungeon_afk},
                                                                  {4, dungeon.Dungeon_Try},
                                                                  {5, dungeon.TimeRestore},
                                                                  {6, day_left}});
    if (!readable) return;
    EnergyControl::EC->show_energy(energy);
    dungeon.show_lamps();
    Game_Control::GC->timer_showTextStoreTime = day_left;
}

void show_new_level(const CampaignMap& map) {
    Node& level = *map.levels[map.last_level]->node();
    level.opacity = 1;
    level.play("camp_new_lvl");
    Game_Control::GC->play_sound(MenuSound::map_level);
}

void ask_for_rating() {
    constexpr int after_level = 33;
    const Ref<Control_Panel> offer = Feedback::FB ? Feedback::FB->Button_Close_Feedback : nullptr;
    // Only at exactly 33 levels, so a player who is already further isn't asked.
    if (!offer || Feedback::alreadyshowedFeedback || Campaing_Level::CL->total_lastLevel != after_level) return;
    offer->Target->show();
    offer->Target->play("open_panel");
}

}  // namespace

void show_menus(int battle_type) {
    Scene& menus = *find_scene("Main");
    const Ref<ReturnFromBattle> way = ReturnFromBattle::RFB;
    way->Back_DepthBattle->hide();
    CurrentScene = main_scene;
    menus.first_root()->show();
    way->ReturnFrom(battle_type);
}

void ReturnFromBattle::ReturnFrom(int battle_type) {
    // Moves the click effects far out of the picture.
    for (auto& effect : Click_Effects->Click_Effects) effect->position = {0, -5000};
    begin_music(battle_type);
    if (battle_type == arena_battle) {
        start(ReturnToArenaRoutine());
        Game_Control& menu = *Game_Control::GC;
        menu.QuestCheckDaily(quest::arena_battles, 1);
        menu.QuestCheckWeekly(quest::arena_battles, 1);
        menu.QuestCheckAchievementSort();
    } else if (std::exchange(_needLoad, false)) {
        // The exchange has cleared _needLoad, so the next return asks for energy alone unless
        // something sets it again, as WinElite does for a finished level.
        start(LoadAfterBattleRoutine(battle_type));
    } else {
        start(EnergyAfterBattleRoutine(battle_type));
    }
    if (const Formation* formation = find_formation(battle_type))
        for (auto& slot : (*Game_Control::GC).*formation->slots) slot->Blink_color_Select_Unit->opacity = 0;
}

void ReturnFromBattle::start_checks() {
    // These are started and not awaited, so they run beside each other and don't delay the cover.
    start(LoadData::LD->FriendsCampaing());
    start(LoadData::LD->FriendsCampaingElite());
    if (CheckNewDay::CND) start(CheckNewDay::CND->Check());
    start(SendData::SD->CheckMail());
    start(SendData::SD->CheckPrivate());
    start(welcome_given_heroes());
    if (Referal_control::RF) start(Referal_control::RF->CheckReferral(true));
}

Task<> ReturnFromBattle::ReturnToArenaRoutine() {
    start_checks();
    // Ranking and opponents are fetched one after the other before the common routine, which alone
    // lifts the cover.
    co_await LoadData::LD->GetArenaTop(false);
    co_await SendData::SD->RefreshEnemy();
    co_await LoadAfterBattleRoutine(arena_battle);
}

Task<> ReturnFromBattle::LoadAfterBattleRoutine(int battle_type) {
    const Cover cover(battle_type);
    Reply reply = co_await ask_behind_cover(ask_what_changed(battle_type));
    // Once more: without it a level that was earned stays closed until the game is started again.
    if (!reply.arrived) reply = co_await ask_behind_cover(ask_what_changed(battle_type));
    // Reached when both tries got no answer. The rest still runs, so the cover is lifted, but no
    // level is opened.
    if (!reply.arrived) CheckSession::fall_behind();
    const CampaignMap* opened = nullptr;
    // Both maps are kept for the whole routine, because opened points to one of them across the
    // waits.
    const CampaignMap normal = normal_map(), elite = elite_map();
    if (reply) {
        const bool next_level = take_what_changed(battle_type, reply.text);
        // Whatever isn't a campaign battle is taken to have opened a level of the elite map.
        if (next_level) opened = battle_type == campaign_battle ? &normal : &elite;
        start_checks();
    }
    Story& story = *Story::ST;
    const bool new_easy_level = opened == &normal && normal.difficulty == 1;
    // Taken and cleared at once, so that the last story is told a single time.
    const bool last_easy_level = std::exchange(show_last_story, false);
    // After the last easy level the chapter is the map's last one; otherwise it is the level
    // selected.
    const int chapter = last_easy_level ? levels_of_a_map : Map_Levels::SelectedLevel;
    const bool goes_on = (new_easy_level || last_easy_level) && story.tells(chapter);
    // Put up before the cover is lifted, so the map doesn't show through ahead of the story.
    // Cover's destructor hides it again.
    story.BlackPanel->show(goes_on);
    co_await cover.lift(0.2);
    if (opened) show_new_level(*opened);
    if (!cover.of_labyrinth) co_await seconds(0.35);
    if (goes_on) {
        story.start(story.ShowPanelDialogue(chapter, 1));
        // Keeps the black panel for half a second while the dialogue begins.
        co_await seconds(0.5);
    } else if (new_easy_level) {
        // Only without a story, so that the tutorial and the dialogue don't start together.
        story.resume_tutorial();
    }
    if (new_easy_level) ask_for_rating();
    if (Collection::CO) Collection::CO->CheckRedButtonUnits();
}

Task<> ReturnFromBattle::EnergyAfterBattleRoutine(int battle_type) {
    const Cover cover(battle_type);
    const Reply reply = co_await ask_behind_cover(ask_for_energy(battle_type));
    // Without a usable reply the old energy stays on view and the checks aren't started, but the
    // cover is lifted all the same.
    if (reply) {
        take_energy(reply.text);
        start_checks();
    }
    co_await cover.lift(0.18);
}
