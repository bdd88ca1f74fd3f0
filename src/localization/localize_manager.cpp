/*
 * Loads the word table and its languages when first asked for, then answers with texts in the
 * current language. Instance makes the manager on a node that is kept through scenes; Convert
 * searches by id, then by language. ChangeLanguage sets the language before Refresh has the
 * localizable components on active nodes update their texts.
 */
#include "localization/localize_manager.h"

#include "engine/scene.h"
#include "localization/localize_resources.h"

namespace Fenwarp {

LocalizeManager& LocalizeManager::Instance() {
    static Ref<LocalizeManager> instance;
    if (!instance) {
        Node* node = add_scene().add_root("LocalizationManager");
        keep_through_scenes(node);
        // Set before loading, so a load that throws isn't tried again: the next call returns this
        // same manager.
        instance = node->add<LocalizeManager>();
        instance->LoadLocalizeTables();
    }
    return *instance;
}

void LocalizeManager::LoadLocalizeTables() {
    const auto languages =
        LocalizeResources::LoadDataEditor<std::vector<LanguageType>>(LocalizePaths::SupportedLanguage());
    defaultLanguage = LocalizeResources::LoadDataEditor<SupportedLanguage>(LocalizePaths::DefaultLanguage());
    WordTable = LocalizeResources::LoadDataEditor<std::vector<LocalizeData>>(LocalizePaths::Localize());
    // Filled last, so it stays empty if one of the three files throws.
    for (auto& [language, selected] : languages)
        if (selected) SupportedLanguages.push_back(language);
}

const Word* LocalizeManager::FindTranslatedWord(const std::string& wordId, SupportedLanguage language) const {
    const auto entry = std::ranges::find(WordTable, wordId, &LocalizeData::WordId);
    return entry == WordTable.end() ? nullptr : entry->find(language);
}

std::optional<std::string> LocalizeManager::Convert(const std::string& wordId) const {
    const Word* word = FindTranslatedWord(wordId, defaultLanguage);
    // An entry that lacks the current language gives its id too.
    return word ? word->translatedWord : wordId;
}

void LocalizeManager::ChangeLanguage(SupportedLanguage supportedLanguage) {
    defaultLanguage = supportedLanguage;
    Refresh();
}

void LocalizeManager::Refresh() {
    for_each_node([](Node& node) {
        if (!node.active()) return;
        for (auto& component : node.components())
            if (auto* text = dynamic_cast<ILocalizable*>(component.get())) text->UpdateLocalize();
    });
}

}  // namespace Fenwarp
