#pragma once

#include "engine/scene.h"

// What is drawn, in drawing order, parents first: far fewer than all nodes.
void for_each_shown_node(const std::function<void(Node&)>& call);
