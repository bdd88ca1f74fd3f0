// The language that the player reads. At the first start it follows the device, later the player's choice.
#pragma once

#include "engine/engine.h"

class Language : public Component {
public:
    static inline Ref<Language> Lang;
    static inline bool LanguageSelected = false;
    static inline std::string TargetLangTranslate = "en";  // what chat messages are translated to
    static inline float percentExpPlayer = 0;              // the player's way through the current level

    SCENE_NODES(Button_Lang_Rus, Button_Lang_Eng, Button_Lang_German, Button_Lang_French)
    SCENE_NODES(Button_Tele_Author_purchase)  // help with purchases, which is given in Russian only

    void Lang_Rus() { choose("Russian"); }
    void Lang_Eng() { choose("English"); }
    void Lang_German() { choose("German"); }
    void Lang_French() { choose("French"); }

protected:
    void wake() override;

private:
    void use(const std::string& language);
    void choose(const std::string& language);
    void RelocalizeCodeTexts();
};
