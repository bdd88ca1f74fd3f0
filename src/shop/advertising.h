// Where advertisements come from. No platform for them is connected: a card that covers the game for some seconds
// stands in for one.
#pragma once

#include <functional>
#include <memory>
#include <string>

enum class AdKind { for_a_reward, between_battles };
enum class AdEvent { shown, not_shown, rewarded, dismissed };

struct AdRequest {
    AdKind kind;
    std::string unit;                 // by which the advertiser's account knows this place
    bool age_restricted_user = true;  // players may be children: nothing for adults
};

class Advertising {
public:
    virtual ~Advertising() = default;
    virtual void load(const AdRequest&, std::function<void(bool loaded)> report) { report(true); }
    virtual void show(AdKind, std::function<void(AdEvent)> report);
};
extern std::unique_ptr<Advertising> advertising;
