/*
 * Plays an advertisement as a scene laid over whatever is open and tells the caller its stages
 * through one callback. show() stores that callback in a static before it loads the scene, because
 * the card has no other link to its caller. The card then reports shown, counts down, reports
 * rewarded and closes itself, which reports dismissed.
 */
#include "shop/advertising.h"

#include <cmath>

#include "engine/engine.h"

std::unique_ptr<Advertising> advertising = std::make_unique<Advertising>();

namespace {

// Lies over all scenes, since battles have advertisements, too.
class AdvertisementCard : public Component {
public:
    static inline std::function<void(AdEvent)> report = [](AdEvent) {};

    SCENE_NODES(Text_seconds_left)
    void Close() {
        report(AdEvent::dismissed);
        unload_scene(node()->scene());
    }

protected:
    void first_step() override { start(run()); }

private:
    Task<> run() {
        constexpr double length = 5;
        const double end = game_clock.real + length;
        report(AdEvent::shown);
        // Rounded up, so that 4.2 seconds left read as 5 and the text doesn't reach 0 while time
        // remains.
        for (; game_clock.real < end; co_await next_frame())
            Text_seconds_left->text = std::to_string(int(std::ceil(end - game_clock.real)));
        report(AdEvent::rewarded);
        Close();
    }
};

}  // namespace

COMPONENTS(AdvertisementCard)
OPERATIONS(AdvertisementCard, Close)

void Advertising::show(AdKind, std::function<void(AdEvent)> report) {
    AdvertisementCard::report = std::move(report);
    load_scene_beside("Advertisement");
}
