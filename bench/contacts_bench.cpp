// Who touches whom in a maze of 12 x 12 cells must take less than a tenth of a frame's 5.6 ms, with a hundred spiked
// cells and two hundred arrows in the air. What stands still costs little: twice the arrows take about twice as long.
#include <benchmark/benchmark.h>

#include "engine/contacts.h"
#include "engine/engine.h"

namespace {

struct Maze {
    static constexpr int cells = 12, tiles = 5;  // tiles each way in a cell
    Scene& scene = add_scene("maze");
    Node* map = scene.add_root("map");

    explicit Maze(int arrows) {
        map->add<Contacts>();
        for (float line = 0; line <= cells; ++line)
            for (float cell = 0; cell < cells; ++cell) {
                const bool border = line == 0 || line == cells;
                if (border || int(line + cell) % 2) add_tiles(line * tiles, cell * tiles, 1, tiles).solid = true;
                if (border || int(line + cell) % 3) add_tiles(cell * tiles, line * tiles, tiles, 1).solid = true;
            }
        for (int trap = 0; trap < 400; ++trap)
            add_tiles(trap / 4 % 10 * tiles + 2 + trap % 2, trap / 40 * tiles + 2 + trap / 2 % 2, 1, 1);
        for (int i = 0; i < arrows; ++i) {
            Node* arrow = map->add_child("arrow");
            arrow->position = at(i * 7 % 60, i * 13 % 60);
            arrow->add<Shape>()->circle = 4;
        }
    }
    ~Maze() {
        unload_scene(&scene);
        advance(0);
    }

    static Vec2 at(float x, float y) { return {(x - y) * 24, (x + y) * 12}; }
    Shape& add_tiles(float x, float y, float right, float up) {
        Shape* shape = map->add_child("tiles")->add<Shape>();
        for (Vec2 corner : {at(x, y), at(x + right, y), at(x + right, y + up), at(x, y + up)})
            shape->polygon.insert(shape->polygon.end(), {corner.x, corner.y});
        return *shape;
    }
};

void MazeContacts(benchmark::State& state) {
    Maze maze(int(state.range(0)));
    Node* hero = maze.map->add_child("hero");
    hero->position = Maze::at(3, 3);
    Shape* shape = hero->add<Shape>();
    shape->circle = 9;
    shape->solid = true;
    for (float way = 2; auto _ : state) {
        way = -way;
        for (Node* node : maze.map->children())
            if (node->name == "arrow") node->position.x += way;
        shape->walk({way, way});
        advance(1 / 60.f);
    }
}
BENCHMARK(MazeContacts)->Arg(200)->Arg(400)->Unit(benchmark::kMillisecond);

}  // namespace
