// The cells of the dungeon, as the server lists them.
#include "dungeon/dungeon_camera_controller.h"
#include "dungeon/dungeon_control.h"
#include "net/take_fields.h"

// Each cut is optional: where a mark is missing, the text stays as it was for the next one. The
// order matters, since the last "&" is looked for only behind the barred circle, and the last
// segment mark only before that "&".
static std::string_view cell_part(std::string_view answer) {
    answer = after_first(answer, mark::barred_circle).value_or(answer);
    answer = before_last(answer, "&").value_or(answer);
    return before_last(answer, mark::segment).value_or(answer);
}

// The way back from a battle won there.
void DungeonControl::beat_selected_cell() {
    const Cell cell{Selected_Dungeon_Slot_X, Selected_Dungeon_Slot_Y};
    if (!is_on_map(cell)) return;
    Array_Clear[column_index(cell.x)][cell.y] = true;
    RedrawAroundCell(cell);
}

void DungeonControl::BuildDungeonTilemap(const std::string& dataLoad) {
    // read_cells only ever widens these bounds, so a full list has to start from zero.
    max_width_left = max_width_right = max_height = 0;
    draw_map(read_cells(dataLoad, true));
    Panel_Auto_Info->show(earns());
    if (earns()) _showTimerAfk = true;
    // Depth grows downward while the ground's y grows upward, hence the minus.
    if (const Ref<DungeonCameraController> controller = DungeonCameraGrid->get<DungeonCameraController>())
        controller->look_at(Grid_Dungeon->ground->middle({SelectedWeight, -SelectedHeight}));
}

void DungeonControl::NewZoneOpen(const std::string& dataLoad) {
    // All cells are stored before the first is redrawn, so that neighbours in the same answer are
    // already known to each other.
    for (const Cell cell : read_cells(dataLoad, false)) RedrawAroundCell(cell);
    RedrawAroundCell({Selected_Dungeon_Slot_X, Selected_Dungeon_Slot_Y});
}

// Only a list of all cells takes a lamp away from a beaten one.
DungeonMap::Cells DungeonControl::read_cells(const std::string& answer, bool all) {
    constexpr int last_wall = 15;
    Cells read;
    const Fields fields = split(cell_part(answer), mark::dash);
    // Nine fields make a cell: column, depth, zone, beaten, lamp, enemy's type, grade, wall and
    // power. The second cell thus starts at field 9.
    for (int i = 0; i < std::ssize(fields); i += 9) {
        int column = 0, depth = 0, zone = 0, type = 0, grade = 0, wall = 0;
        // Values go into locals first, so a cell that is refused here or below leaves the arrays
        // untouched, and the loop goes on with the next.
        if (!take_fields(fields, {{i, column}, {i + 1, depth}, {i + 2, zone}, {i + 7, wall}})) continue;
        if (!is_on_map({column, depth}) || wall < 0 || wall > last_wall) continue;
        const bool beaten = fields[i + 3] != "0";
        if (!beaten && !take_fields(fields, {{i + 5, type}, {i + 6, grade, 0}})) continue;

        const int index = column_index(column);
        Array_zoneType[index][depth] = zone;
        Array_Wall[index][depth] = wall;
        Array_Clear[index][depth] = beaten;
        const bool keeps_lamp = !all && Array_afkSetup[index][depth];
        // A cell whose enemy still stands never gets a lamp, whatever its field says.
        Array_afkSetup[index][depth] = beaten && (keeps_lamp || fields[i + 4] != "0");
        if (!beaten) {
            Array_EnemyType[index][depth] = type;
            Array_EnemyGrade[index][depth] = grade;
        }
        take_fields(fields, {{i + 8, Array_EnemyPower[index][depth]}});  // the last cell may lack it

        max_width_left = std::min(max_width_left, column);
        max_width_right = std::max(max_width_right, column);
        max_height = std::max(max_height, depth);
        read.push_back({column, depth});
    }
    return read;
}
