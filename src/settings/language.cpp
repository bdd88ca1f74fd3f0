#include "settings/language.h"

#include "chat/chat.h"
#include "collection/collection.h"
#include "engine/platform.h"
#include "engine/words.h"
#include "heroes/skin_control.h"
#include "localization/supported_language.h"
#include "player/player_state.h"
#include "quests/every_day.h"
#include "settings/device_locale.h"
#include "shop/ads_initializer.h"
#include "shop/iap_control.h"
#include "story/tutorial.h"

using Fenwarp::SupportedLanguage;

struct Tongue {
    SupportedLanguage language;
    Ref<Node> Language::*button;
    std::string name = name_of(language), code = Fenwarp::LanguageCodes::GetLanguageCode(language);
};
static const Tongue tongues[] = {{SupportedLanguage::English, &Language::Button_Lang_Eng},
                                 {SupportedLanguage::Russian, &Language::Button_Lang_Rus},
                                 {SupportedLanguage::German, &Language::Button_Lang_German},
                                 {SupportedLanguage::French, &Language::Button_Lang_French}};

static const Tongue& find(std::string Tongue::*by, const std::string& value) {
    auto found = std::ranges::find(tongues, value, by);
    return found == std::end(tongues) ? tongues[0] : *found;
}

void Language::wake() {
    Lang = this;
    auto& settings = platform.settings;
    if (!settings.get("Language_Selected", false)) {
        auto device = device_locale();
        settings.set("Country", device.region == "RU" ? "RU" : "NONRU");
        settings.set("Language", find(&Tongue::code, device.language).name);
        settings.set("Language_Selected", true);
    }
    PlayerState::Country = settings.get("Country", "NONRU");
    LanguageSelected = true;
    choose(settings.get("Language", "English"));
}

void Language::choose(const std::string& language) {
    auto& tongue = find(&Tongue::name, language);
    TargetLangTranslate = tongue.code;
    set_language(tongue.name);
    const Tongue& read = has_language(tongue.name) ? tongue : tongues[0];
    for (auto& one : tongues) (this->*one.button)->picture = Picture(&one == &read ? "Button_yellow" : "Button_blue");
    platform.settings.set("Language", tongue.name);
    if (const Ref<Collection> book = Collection::CO)
        for (auto tell : {&Collection::count_artefacts, &Collection::count_heroes, &Collection::count_gems})
            (*book.*tell)();
    if (const Ref<Skin_Control> skins = Skin_Control::SC) skins->ShowSkinsSale();
    if (const Ref<EveryDay> gifts = EveryDay::ED) gifts->name_days();
    if (const Ref<IAP_Control> shop = IAP_Control::IAPC; shop && shop->NextVipPoints) {  // they are loaded
        shop->show_vip_level();
        shop->ShowVIP_privilege(true);
    }
    if (const Ref<AdsInitializer> advertisements = AdsInitializer::AD) advertisements->ShowAdPlus();
    if (const Ref<Chat> chat = Chat::CH) chat->tell_news_again();
    if (const Ref<Tutorial> features = Tutorial::TUT) features->write_levels();
}

OPERATIONS(Language, Lang_Rus, Lang_Eng, Lang_German, Lang_French)
