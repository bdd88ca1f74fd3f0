/*
 * Chooses the language at the start, switches it on request and keeps both the choice and the
 * player's country in the settings. Both ways lead through one method, which finds the language's
 * row in a table and passes its name, code and decimal mark to everything that depends on them. A
 * choice made later also has the registered composed texts written again, after the new language
 * is in force.
 */
#include "settings/language.h"

#include "engine/numbers.h"
#include "engine/platform.h"
#include "engine/words.h"
#include "localization/localize_manager.h"
#include "player/player_state.h"
#include "settings/composed_texts.h"
#include "settings/device_locale.h"

using Fenwarp::SupportedLanguage;

struct Tongue {
    SupportedLanguage language;
    // A pointer to the member, because the table exists before any Language does; it is resolved
    // on the living one.
    Ref<Node> Language::*button;
    char decimal_mark;
    std::string name = name_of(language), code = Fenwarp::LanguageCodes::GetLanguageCode(language);
};
// The first row also stands in for any language that isn't in the table.
static const Tongue tongues[] = {{SupportedLanguage::English, &Language::Button_Lang_Eng, '.'},
                                 {SupportedLanguage::Russian, &Language::Button_Lang_Rus, ','},
                                 {SupportedLanguage::German, &Language::Button_Lang_German, ','},
                                 {SupportedLanguage::French, &Language::Button_Lang_French, ','}};

// Looks a row up by its name or by its code, whichever member is given.
static const Tongue& find(std::string Tongue::*by, const std::string& value) {
    auto found = std::ranges::find(tongues, value, by);
    return found == std::end(tongues) ? tongues[0] : *found;
}

void Language::wake() {
    Lang = this;
    auto& settings = platform.settings;
    // The device is asked just once. With "ru_UA.UTF-8" the language becomes Russian, but the
    // country NONRU, since language and region are judged apart.
    if (!settings.get("Language_Selected", false)) {
        auto device = device_locale();
        settings.set("Country", device.region == "RU" ? "RU" : "NONRU");
        settings.set("Language", find(&Tongue::code, device.language).name);
        settings.set("Language_Selected", true);
    }
    PlayerState::Country = settings.get("Country", "NONRU");
    LanguageSelected = true;
    use(settings.get("Language", "English"));
}

void Language::use(const std::string& language) {
    const Tongue& tongue = find(&Tongue::name, language);
    TargetLangTranslate = tongue.code;
    percentage_mark = tongue.decimal_mark;
    set_language(tongue.name);
    for (auto& one : tongues) (this->*one.button)->picture = Picture(&one == &tongue ? "Button_yellow" : "Button_blue");
    Button_Tele_Author_purchase->show(tongue.code == "ru");
    // Stored at each start too, so a stored name that isn't in the table is replaced by that of
    // the first row.
    platform.settings.set("Language", tongue.name);
    Fenwarp::LocalizeManager::Instance().ChangeLanguage(tongue.language);
}

// The order matters: the texts are put together from words of the language that is set by then.
void Language::choose(const std::string& language) {
    use(language);
    RelocalizeCodeTexts();
}

// The list is made at the first call, so it is there for registrations at the start, in whatever
// order the files have theirs.
std::vector<void (*)()>& composed_texts() {
    static std::vector<void (*)()> all;
    return all;
}

void Language::RelocalizeCodeTexts() {
    if (CurrentScene == login_scene) return;  // what they tell isn't there yet
    for (auto write : composed_texts()) write();
}

OPERATIONS(Language, Lang_Rus, Lang_Eng, Lang_German, Lang_French)
