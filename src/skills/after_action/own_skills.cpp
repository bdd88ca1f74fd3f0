// Skills of who has acted: rewards, and the end of what he had for one action.
#include "skills/after_action/after_action.h"

const Reactions<Moment> after_action_reactions = {};
