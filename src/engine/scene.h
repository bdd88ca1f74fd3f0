// Scenes: trees of nodes that a scene file describes.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/node.h"

struct Scene : Object {
    std::string name;
    std::vector<Node*> roots;
    bool open = true;  // nothing in it is active before

    ~Scene();
    void wake();  // opens it
    Node* add_root(std::string name = "");
    void take(Node* root);  // from another scene
    Node* first_root() const { return roots.empty() ? nullptr : roots.front(); }
};

// All that are loaded, in drawing order.
const std::vector<std::unique_ptr<Scene>>& scenes();
Scene* find_scene(const std::string& name);

// In place of all others, at the end of this frame.
void load_scene(const std::string& name);
// Beside the others, in the background.
struct SceneLoad {
    float progress = 0;
    Ref<Scene> scene;  // when it has loaded
};
std::shared_ptr<SceneLoad> load_scene_beside(const std::string& name);
void unload_scene(Scene* scene);  // at the end of this frame

// Keeps a root through all scene changes.
void keep_through_scenes(Node* root);

// An empty scene at once, for nodes that code makes.
Scene& add_scene(const std::string& name = "");

template <class T>
T* find_component() {
    for (auto& scene : scenes())
        for (Node* root : scene->roots)
            if (T* found = root->get_in_children<T>()) return found;
    return nullptr;
}
// In drawing order, parents first.
void for_each_node(const std::function<void(Node&)>& call);
Node* find_node_with_tag(const std::string& tag);

// Fills an empty scene from its file; set by whoever reads scene files.
extern std::function<void(Scene&, const std::string& name)> build_scene;
