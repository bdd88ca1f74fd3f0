// Tells the texts of the word table in its current language. The interface's own texts are in engine/words.h.
#pragma once

#include "engine/component.h"
#include "localization/localize_data.h"

namespace Fenwarp {

// A component that shows such a text.
struct ILocalizable {
    virtual ~ILocalizable() = default;
    virtual void UpdateLocalize() = 0;
};

class LocalizeManager : public Component {
public:
    // Made when it is first asked for, and there until the game ends. Files that make no sense throw then; later there
    // are no words.
    static LocalizeManager& Instance();

    SupportedLanguage defaultLanguage{};  // the current one
    std::vector<SupportedLanguage> SupportedLanguages;

    // The id itself where the table has no such word; none where it is still to be translated.
    std::optional<std::string> Convert(const std::string& wordId) const;
    void ChangeLanguage(SupportedLanguage supportedLanguage);
    void Refresh();

private:
    void LoadLocalizeTables();
    const Word* FindTranslatedWord(const std::string& wordId, SupportedLanguage language) const;

    std::vector<LocalizeData> WordTable;
};

}  // namespace Fenwarp
