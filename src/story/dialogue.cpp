// The campaign's story is told line by line: whoever speaks stands on his side, and a tap leads on.
#include "campaign/campaign_map.h"
#include "campaign/map_levels.h"
#include "engine/platform.h"
#include "engine/words.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/server_urls.h"
#include "settings/music.h"
#include "settings/turn.h"
#include "start/bundle_holder.h"
#include "story/story.h"
#include "story/story_number.h"

OPERATIONS(Story, NextStep, ShowHistoryRepeat, SwitchDialogue)

namespace {

// Chapters are found by number: 0 is the introduction, and -1 stands in SelectedStory while no
// chapter is being told.
constexpr int introduction = 0, nothing_told = -1;

// Pointers to members, so that one constant table serves whichever Story is passed in. The
// portrait and the name go together: show_line tests only the portrait before it uses both.
struct DialogueSide {
    Ref<Node> Story::*box, Story::*text, Story::*portrait = nullptr, Story::*name = nullptr;
};
constexpr DialogueSide on_the_left{&Story::Dialogue_Left, &Story::Text_Dialogue_Left, &Story::Unit_StoryImageLeft,
                                   &Story::Text_NameUnitDialogue_Left};
constexpr DialogueSide on_the_right{&Story::Dialogue_Right, &Story::Text_Dialogue_Right, &Story::Unit_StoryImageRight,
                                    &Story::Text_NameUnitDialogue_Right};
constexpr DialogueSide told_by_nobody{&Story::Dialogue_Center, &Story::Text_Dialogue_Center};

// By their numbers in a chapter, from 1 on.
struct Entrance {
    const char* clip;
    const DialogueSide& side;
};
constexpr Entrance entrances[] = {{"an_DialogueLeft", on_the_left},
                                  {"an_DialogueLeftToRight", on_the_right},
                                  {"an_DialogueRightToLeft", on_the_left},
                                  {"an_DialogueCenter", told_by_nobody},
                                  {"an_DialogueCenterToLeft", on_the_left},
                                  {"an_DialogueCenterToRight", on_the_right},
                                  {"an_DialogueLeftToCenter", told_by_nobody},
                                  {"an_DialogueRightToCenter", told_by_nobody}};

void show_line(Story& story, const Story_number& chapter) {
    // Lines count from 1 and the chapter's lists from 0, hence the - 1 here and for the speaker.
    const int line = chapter.current_step, entrance = at(chapter.type_anim, line - 1);
    if (entrance < 1 || entrance > std::ssize(entrances)) return;  // the last one stays
    const auto& [clip, side] = entrances[entrance - 1];
    // Exactly one box is left visible, and it is shown before its clip plays.
    for (auto& other : {on_the_left, on_the_right, told_by_nobody}) (story.*other.box)->show(other.box == side.box);
    (story.*side.box)->play(clip);
    if (side.portrait) {
        const std::string speaker = at(chapter.name_unit, line - 1);
        (story.*side.portrait)->picture = bundle_picture(localized("Story_text_image_" + speaker));
        (story.*side.name)->text = localized("Story_text_name_" + speaker);
    }
    (story.*side.text)->text = localized("Story_text_" + std::to_string(chapter.number) + "_" + std::to_string(line));
}

// The bundle names the clip of every line that is voiced. One that it doesn't bring is spoken without words, in the
// speaker's own voice. None: the line is only read.
std::string voice_of(const Story_number& chapter) {
    constexpr int phrases = 3;  // of each speaker
    const int line = chapter.current_step;
    const std::string clip = formatted("{0}_{1}", chapter.number, line), speaker = at(chapter.name_unit, line - 1);
    // There are three cases. No entry for the line gives no voice, an entry with content gives the
    // recorded clip, and an empty entry means that one of the speaker's phrases is used.
    const auto recorded = BundleHolder::LoadedBundle.bytes(clip);
    if (!recorded || !recorded->empty()) return recorded ? clip : "";
    return speaker == "-" ? "" : formatted("Speech_{0}_{1}", speaker, 1 + (chapter.number + line / 2) % phrases);
}

// The menu's music is softer while voices are heard.
void change_music(float factor) {
    if (!Music::_Dialogue || !Music::Mus) return;
    Sound& music = *Music::Mus->Menu_Music_source->sound;
    music.set_volume(music.volume() * factor);
}
// The factors cancel each other, so each softening needs exactly one return: a volume of 0.5 falls
// to 0.2 and comes back to 0.5.
constexpr float softer = 1 / 2.5f, as_before = 2.5f;

// The choice is kept for each server separately.
std::string display_key() { return "_ShowStory_" + std::to_string(ServerUrls::ActiveServer); }

}  // namespace

void Story::first_step() {
    _ShowStory = platform.settings.get(display_key(), true);
    SwitchDialogue(true);
    Unit_StoryImageRight->scale.x = -1;  // he looks at whoever stands on the left
}

void Story::SwitchDialogue(bool load) { turn(_ShowStory, display_key(), load, Galka_Story); }

// Places in the array may be empty, and a chapter may be absent altogether; the result is then
// null, which callers have to check.
Ref<Story_number> Story::chapter(int number) const {
    const auto found =
        std::ranges::find_if(Array_Story, [&](auto& chapter) { return chapter && chapter->number == number; });
    return found == Array_Story.end() ? nullptr : *found;
}

bool Story::tells(int number) const { return _ShowStory && chapter(number); }

// Shows one line of a chapter, counted from 1. If the chapter isn't told, because stories are
// turned off or it doesn't exist, the tutorial goes on at once, as end_chapter won't be reached to
// resume it.
Task<> Story::ShowPanelDialogue(int step, int mini_step) {
    if (!tells(step)) {
        resume_tutorial();
        co_return;
    }
    const bool begins = mini_step == 1;
    const Ref<Story_number> told = chapter(step);
    told->current_step = mini_step;
    SelectedStory = step;
    // NextStep ignores taps while this is above 0. It is set before the pause below, so a tap
    // during the pause can't lead on either.
    timeSkip = begins ? 0.7f : 0.5f;
    co_await seconds(begins ? 0.2 : 0);
    // Only for the line that opens the panel. Later lines find it shown, so the music isn't
    // softened a second time.
    if (!Panel_ShowDialogue->shown()) {
        change_music(softer);
        // The introduction is chapter 0 and has no level of its own, so it borrows the background
        // of level 1.
        Dialogue_Location->picture = bundle_picture("back_battle_" + std::to_string(location_of(std::max(step, 1))));
        Panel_ShowDialogue->show();
        Panel_ShowDialogue->play();
    }
    show_line(*this, *told);
    if (const std::string voice = voice_of(*told); Music::_Dialogue && !voice.empty()) {
        Audio->sound->clip = voice;
        Audio->sound->play();
    }
}

void Story::NextStep() {
    const Ref<Story_number> told = chapter(SelectedStory);
    if (timeSkip > 0 || !told) return;
    Audio->sound->stop();
    if (told->current_step < std::ssize(told->name_unit)) {
        start(ShowPanelDialogue(SelectedStory, told->current_step + 1));
    } else {
        end_chapter();
    }
}

void Story::end_chapter() {
    Game_Control& menu = *Game_Control::GC;
    // The introduction also brings in the main interface. This must be asked before SelectedStory
    // is overwritten below.
    if (SelectedStory == introduction) {
        menu.Canvas_Interface->canvas_on = true;
        menu.Canvas_Interface->play("fade_in");
    }
    SelectedStory = nothing_told;  // the panel takes no more taps while it closes
    Panel_ShowDialogue->play("an_DialogueClose");
    change_music(as_before);
    resume_tutorial();
}

// Tells the chapter of the selected level again from its first line, after closing the preview.
void Story::ShowHistoryRepeat() {
    if (Control_Panel::ignores_presses()) return;
    Button_Close_PreviewCamp->ClosePanel();
    start(ShowPanelDialogue(Map_Levels::SelectedLevel, 1));
}
