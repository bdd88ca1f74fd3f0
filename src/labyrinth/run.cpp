// A run from its first moment in the maze to the way back.
#include "battle/load_data_battle.h"
#include "battle/results/return_from_battle.h"
#include "engine/touch.h"
#include "engine/words.h"
#include "heroes/hero_look.h"
#include "labyrinth/character_movement.h"
#include "labyrinth/enemy.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/level_builder.h"
#include "menu/game_control.h"
#include "net/check_session.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "player/player_look.h"
#include "player/player_state.h"
#include "settings/music.h"
#include "shop/check_every.h"

OPERATIONS(TileMapGrid, M_ExitLabyrinth)

static void enter(Units_lab_hp& place, const Ref<Unit>& hero) {
    // An empty place in the formation hides its card and ends here; a hero begins the run with
    // full health.
    place.node()->show(hero.get());
    place.Slider_Hp->slider->set(hero ? 1 : 0);
    if (!hero) return;
    dress(card_of(place), hero->Type, hero->Grade, hero->isGold, hero->Skin);
}

void TileMapGrid::first_step() {
    CanvasFPS->show(PlayerState::_ShowFPS);
    const auto& formation = Game_Control::GC->Slots_Labyrinth;
    // Places are matched by number, so the formation must have at least as many slots as there are
    // cards.
    for (std::size_t place = 0; place < units_preview.size(); ++place)
        enter(*units_preview[place], formation[place]->slotUnit);
    // Has to come before LabCreated(), which reports the number of enemies counted here and later
    // gathers their teams.
    CreateLab();
    PlayMusicLab();
    start(LabCreated());
}

void TileMapGrid::CreateLab() {
    int changes = 0;
    if (const auto location = Labyrinth::selected_location()) {
        constexpr int most = 10;
        // The limited value is written back to the location too, so whoever reads it later sees
        // the same one.
        changes = location->changes = std::clamp(location->changes, -most, most);
    }
    set_difficulty(Labyrinth::SelectedLevel, changes);
    // A maze of 10 by 10 gets 40 trees; changes of 10 leave 30, changes of -10 make it 50.
    tree_count = 2 * (width_maze + height_maze) - changes;
    maze = GenerateMaze(width_maze, height_maze);

    // One builder serves all the steps, because it remembers which cells are taken. Enemies choose
    // first, then traps, and trees get what is left.
    LevelBuilder level(*this);
    level.lay_ground();
    level.build_walls();
    level.place_enemies();
    level.place_traps();
    level.plant_trees();
    DisableAllTraps();  // until the run begins
    // Weathers are counted from 1, the effects from 0.
    at(Effect, Labyrinth::SelectedWeather - 1)->show();

    enemy_count_start = enemy_count_left = static_cast<int>(All_Enemy.size());
    Text_count_enemy->text = localized("lab_enemy_left", enemy_count_left);
    Player_avatar->picture = avatar_picture(PlayerState::Selected_Avatar);
    Player_ramka->picture = avatar_frame(PlayerState::Selected_Frame);
}

// The maze stays covered until the server knows of it. It is told twice, because that pays for the run.
Task<> TileMapGrid::LabCreated() {
    const Blocked waiting(BlockLoadingPanel);
    // The hero stands still while the server is asked, as the traps already do since CreateLab().
    CharacterMovement::CharMov->walk(false);
    const Form form = session_form("m_LabCreated").add("Enemy_count", enemy_count_start);
    const RequestOptions options{.limit_seconds = return_limit, .changes = false};
    Reply reply = co_await post_quietly(ServerUrls::StatSetUrl, form, options);
    // Sent again only if no reply came at all. A reply that refuses is taken as it is and ends the
    // run below.
    if (!reply.arrived) reply = co_await post_quietly(ServerUrls::StatSetUrl, form, options);
    if (!reply) {
        CheckSession::fall_behind();  // only the server knows whether the run is paid
        CharacterMovement::CharMov->end_run(localized("labyrinth_unreachable"));
        co_return;
    }
    // Teams are gathered, and hero and traps let loose, only once the server has agreed.
    for (auto& enemy : All_Enemy) enemy->gather_team();
    CharacterMovement::CharMov->walk(true);
    EnableAllTraps();
    Background_ReturnBattle->play();
    // Gives the cover's animation time to play before it is hidden.
    co_await seconds(0.18);
    Background_ReturnBattle->hide();
}

void TileMapGrid::PlayMusicLab() {
    Sound& music = *Music::Mus->Menu_Music_source->sound;
    music.clip = "Lab_" + std::to_string(Labyrinth::SelectedWeather);
    music.loop = true;
    // Step() may have faded this same source out when Music_Down was set, so the volume is put
    // back. The clip is set even with music switched off; it just isn't played.
    music.set_volume(1);
    if (Music::_Music) music.play();
}

void TileMapGrid::M_ExitLabyrinth() {
    // A press while several fingers touch the screen is ignored.
    if (fingers.count() <= 1) start(ExitLabyrinthRoutine());
}

Task<> TileMapGrid::ExitLabyrinthRoutine() {
    BlockLoadingPanel->show();
    Music::Mus->Menu_Music_source->sound->stop();
    Background_ExitLab->show();
    Background_ExitLab->play();
    co_await seconds(0.18);
    // This component lives in the scene that goes, so from here on none of its members are used,
    // only static fields and the call for the menus.
    unload_scene(node()->scene());
    CheckEvery::timerCheck = 30;
    LoadData_Battle::battle_type = 0;
    ReturnFromBattle::_needLoad = true;
    show_menus(labyrinth_battle);
}
