// A player's account on the practice server, asked without a server.
//
//     PracticeAccount game;
//     EXPECT_EQ(game.ask("m_PurchaseEnergy", {{"valuePuchase", "1"}}), "3—145—0");
#pragma once

#include "engine/text.h"
#include "server/operations.h"
#include "server/storage.h"

// A request without a name goes by its endpoint, such as "summon.php". The start sends but one.
inline std::string run_operation(std::string_view name, practice::Account& account, practice::Fields fields) {
    practice::World without_others;
    if (!fields.world) fields.world = &without_others;
    if (name.empty()) name = "newday2.php";
    for (auto& operation : practice::session_operations())
        if ((operation.name.empty() ? operation.endpoint : operation.name) == name)
            return operation.run(account, fields);
    throw std::runtime_error("no operation " + std::string(name));
}

struct PracticeAccount {
    using Posted = std::map<std::string, std::string>;

    practice::World world;
    practice::Player player;
    practice::Account account = practice::new_account(1, 1001, 1'700'000'000);
    int64_t now = 1'700'000'000;

    // A refusal changes nothing, as on the server.
    std::string ask(const std::string& operation, Posted form = {}) {
        const practice::Account before = account;
        practice::Fields fields{.form = std::move(form), .now = now, .world = &world, .player = &player};
        fields.form["MethodType"] = operation;
        try {
            return run_operation(operation, account, fields);
        } catch (const practice::Refusal& refusal) {
            account = before;
            return refusal.answer;
        }
    }

    // The heroes by place; "0" and places left out are empty.
    std::string launch(const std::string& operation, Posted form, std::vector<int> heroes = {2, 6, 7, 1, 3, 5}) {
        heroes.resize(6);
        for (std::size_t i = 0; i < heroes.size(); ++i)
            form["Unit_id_" + std::to_string(i)] = std::to_string(heroes[i]);
        form.insert({{"Leader_type", "12"}, {"Leader_grade", "6"}, {"Leader_gold", "1"}});
        return ask(operation, form);
    }
};

inline std::vector<std::string> fields_of(const std::string& answer, std::string_view mark = mark::dash) {
    const auto fields = split(answer, mark);
    return {fields.begin(), fields.end()};
}
