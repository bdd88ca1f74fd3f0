/*
 * Keeps the list of loaded scenes and carries out what changes it. Loading and unloading only
 * queue a change, which run_scene_changes() runs later; nodes queued by destroy_at_frame_end() go
 * in run_destroying(). So neither scenes nor those nodes vanish while somebody still walks through
 * them. The scene of kept nodes stands last in the list and stays through load_scene().
 */
#include "engine/scene.h"

#include "engine/inner.h"
#include "engine/shown_nodes.h"

std::function<void(Scene&, const std::string& name)> build_scene;

// Left standing when the program ends: nothing has to find its way in a half destroyed game.
static auto& loaded = *new std::vector<std::unique_ptr<Scene>>;
static auto& dying = *new std::vector<Ref<Node>>;
static auto& changes = *new std::vector<std::function<void()>>;

const std::vector<std::unique_ptr<Scene>>& scenes() { return loaded; }

Scene* find_scene(const std::string& name) {
    for (auto& scene : loaded)
        if (scene->name == name) return scene.get();
    return nullptr;
}

Scene::~Scene() {
    // All roots retire before the first is deleted, so that retiring can still reach the others.
    for (Node* root : roots) root->retire();
    for (Node* root : std::exchange(roots, {})) delete root;
}

Node* Scene::add_root(std::string name) {
    Node* root = new Node(std::move(name));
    root->scene_ = this;
    roots.push_back(root);
    root->update_active();
    return root;
}

static const std::string kept = "Kept";

// What is kept through all scenes lies over them.
Scene& add_scene(const std::string& name) {
    bool below_kept = !loaded.empty() && loaded.back()->name == kept;
    // The bool counts as 1: the new scene goes in just before the kept one when that is last, else
    // at the end.
    Scene& scene = **loaded.insert(loaded.end() - below_kept, std::make_unique<Scene>());
    scene.name = name;
    return scene;
}

void keep_through_scenes(Node* root) {
    // Only a root can move, and one that is kept already stays where it is.
    if (!root || root->parent() || !root->scene() || root->scene()->name == kept) return;
    Scene* keeper = find_scene(kept);
    if (!keeper) keeper = &add_scene(kept);
    // Before take(), which changes the scene that root->scene() gives.
    std::erase(root->scene()->roots, root);
    keeper->take(root);
}

// They leave the list first: what ends with a scene may still look for others.
static void close_scenes(const std::function<bool(const Scene&)>& ends) {
    // Destroys its scenes when the function ends, after the list has lost their empty places.
    std::vector<std::unique_ptr<Scene>> ending;
    for (auto& scene : loaded)
        if (ends(*scene)) ending.push_back(std::move(scene));
    std::erase(loaded, nullptr);
}

// Goes through a copy of the roots, since waking one may take it or others out of the list.
void Scene::wake() {
    open = true;
    // One that wakes may leave the scene, to be kept through all changes.
    for (Ref<Node> root : Nodes(roots.begin(), roots.end()))
        if (root) root->update_active();
}

// Doesn't take the root off its old scene's list; the caller must, or both would delete it.
void Scene::take(Node* root) {
    root->scene_ = this;
    roots.push_back(root);
}

static Scene& build(const std::string& name) {
    Scene& scene = add_scene(name);
    build_scene(scene, name);
    return scene;
}

void load_scene(const std::string& name) {
    changes.push_back([name] {
        close_scenes([](const Scene& scene) { return scene.name != kept; });
        build(name);
    });
}

std::shared_ptr<SceneLoad> load_scene_beside(const std::string& name) {
    auto load = std::make_shared<SceneLoad>();
    changes.push_back([=] {
        load->progress = 0.5f;
        // Lands in the new list while the old one runs, so the scene is built by the next
        // run_scene_changes(), and half the progress can be seen until then.
        changes.push_back([=] {
            load->scene = &build(name);
            load->progress = 1;
        });
    });
    return load;
}

void unload_scene(Scene* gone) {
    // Held as a Ref, because the scene may be gone before the change runs.
    changes.push_back([gone = Ref(gone)] { close_scenes([&](const Scene& scene) { return gone == &scene; }); });
}

void run_scene_changes() {
    // Takes the list away first: a change may queue others, which wait for the next call.
    for (auto& change : std::exchange(changes, {})) guarded("a scene change", change);
}

static void for_each_below(const std::vector<Node*>& nodes, const std::function<void(Node&)>& call) {
    for (Node* node : nodes) {
        call(*node);
        for_each_below(node->children(), call);
    }
}

void for_each_node(const std::function<void(Node&)>& call) {
    for (auto& scene : loaded) for_each_below(scene->roots, call);
}

static void for_each_shown_below(const std::vector<Node*>& nodes, const std::function<void(Node&)>& call) {
    for (Node* node : nodes) {
        // A hidden node hides all below it, so its children aren't visited.
        if (!node->active() || !node->canvas_on) continue;
        call(*node);
        for_each_shown_below(node->children(), call);
    }
}

void for_each_shown_node(const std::function<void(Node&)>& call) {
    for (auto& scene : loaded) for_each_shown_below(scene->roots, call);
}

void find_played(long& known, long plays, const std::function<bool(Node&)>& begin) {
    // How many plays are new since the last look: 3 known and 5 now leave 2 to find. Each node for
    // which begin returns true accounts for one. Shown nodes come first, and all nodes are
    // searched only if some are still missing.
    long missing = plays - std::exchange(known, plays);
    const auto look = [&](Node& node) { missing -= begin(node); };
    if (missing > 0) for_each_shown_node(look);
    if (missing > 0) for_each_node(look);
}

Node* find_node_with_tag(const std::string& tag) {
    Node* first = nullptr;
    for_each_node([&](Node& node) {
        // The walk can't be stopped, so later matches are passed over.
        if (!first && node.active() && node.tag == tag) first = &node;
    });
    return first;
}

void destroy_at_frame_end(Node& node) { dying.push_back(&node); }

void run_destroying() {
    // Retiring may queue more nodes; this goes on until none are left.
    while (!dying.empty())
        for (auto& node : std::exchange(dying, {})) {
            if (!node) continue;  // went with another
            node->retire();
            node->detach();
            delete node.get();
        }
}
