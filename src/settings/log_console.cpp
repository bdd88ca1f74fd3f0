#include "settings/log_console.h"

#include "engine/log.h"

// Each login scene brings one along, which takes the old one's place.
void LogConsole::wake() {
    if (Console) Console->node()->destroy();
    Console = this;
    keep_through_scenes(node());
}

void LogConsole::step() {
    if (!node()->canvas_on) return;
    node()->text.clear();
    for (auto& report : latest_reports()) node()->text += report + "\n";
}
