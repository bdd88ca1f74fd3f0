// The last part of the loading screen: the battle scene is loaded, and the game comes to life.
#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "campaign/campaing_level.h"
#include "chat/chat.h"
#include "engine/platform.h"
#include "engine/touch.h"
#include "menu/game_control.h"
#include "net/check_session.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "quests/check_new_day.h"
#include "settings/music.h"
#include "shop/check_every.h"
#include "shop/rewarded_ads.h"
#include "start/persistent_background.h"
#include "story/lessons.h"
#include "story/story.h"

namespace {

// An empty clip on the menu source means that the tracks have not been set up yet, so the names
// and the looping are given once and later calls skip them. Of the four, just the menu track is
// started here, and that depends on the player's music setting.
void begin_menu_music() {
    auto& music = *Music::Mus;
    auto& menu = *music.Menu_Music_source->sound;
    if (menu.clip.empty()) {
        menu.clip = "Music_Menu";
        music.Dungeon_source->sound->clip = "Music_Dungeon";
        music.Chat_source->sound->clip = "Music_Chat";
        music.Labyrinth_source->sound->clip = "Music_Labyrinth_enter";
        for (auto& track : {music.Menu_Music_source, music.Dungeon_source, music.Chat_source, music.Labyrinth_source})
            track->sound->loop = true;
    }
    if (Music::_Music) menu.play();
}

// Needs a scene that has finished loading, because it reaches through the first root to the
// battle's music list. The list is replaced as a whole when it is empty or when its first name is
// blank; a list with a first name is kept as it is.
void choose_battle_music(const Scene& battle) {
    auto& tracks = battle.first_root()->get<LoadData_Battle>()->BC->Mus->Music_list;
    if (tracks.empty() || tracks[0].empty()) tracks = {"All_This", "Anguish", "The_Descent"};
}

void begin_story_or_tutorial() {
    auto& story = *Story::ST;
    const std::string introduction = "Story_first_" + std::to_string(ServerUrls::ActiveServer);
    // The setting's name carries the server's number, so the introduction is remembered for each
    // server separately.
    story.FirstDialogue = platform.settings.get(introduction, false);
    const int step = Story::TutorialStep;
    // The introduction is considered just for step 1 with lastLevel 0. Otherwise steps 1 to 99 are
    // resumed where they stood: step 1 with lastLevel 3 resumes step 1, while step 0 or 100
    // changes nothing.
    if (step != 1 || Campaing_Level::CL->lastLevel != 0) {
        if (step > 0 && step < 100) story.TutorialStepChange(step);
    } else if (story.FirstDialogue) {
        story.TutorialStepChange(1);
    } else {
        // The introduction is marked as seen when it begins, not when it ends. Whoever quits in
        // the middle and is still at step 1 with lastLevel 0 gets the tutorial step next time.
        Game_Control::GC->Canvas_Interface->canvas_on = !story.tells(0);
        platform.settings.set(introduction, true);
        story.start(story.ShowPanelDialogue(0, 1));
    }
    story.catch_up();
}

}  // namespace

Task<> LoadData::FinishStartupLoad() {
    co_await CheckNewDay::CND->Check();
    co_await welcome_given_heroes();
    begin_menu_music();

    auto battle = load_scene_beside("Battle");
    while (!battle->scene) {
        co_await next_frame();
        LoadBar->slider->set(LoadBar->slider->value() + battle->progress / 1.8f);
    }
    // Has to follow the loop above, which ends when the battle's scene exists.
    choose_battle_music(*battle->scene);
    LoadBar->hide();
    Canvas_Army->canvas_on = false;
    RewardedAds::RA->LoadAd();
    co_await end_of_frame();

    // The periodic checks are switched on after the battle scene has loaded and the loading bar is
    // gone.
    CheckEvery::CEvery->switch_on();
    Game_Control::GC->CND->switch_on();
    Game_Control::GC->CS->switch_on();
    co_await seconds(0.05);
    Effects_loadData->hide();
    Game_Control::GC->BlackPanel->play("an_Logo_hide_2");
    Logo_back->play("an_Logo_hide_1");
    co_await seconds(0.02);
    // The loading music may still be fading after this call, since the fade runs as a task of its
    // own and the story below doesn't wait for it.
    PersistentBackground::DestroySelf();

    begin_story_or_tutorial();
    auto& chat = *Chat::CH;
    chat.timer_check_chat = 0;
    chat.start(chat.getOpenChats());
    SendData::SD->start(SendData::SD->CheckPrivate());
    fingers.several = true;
}
