// What scene files may put on a node.
#include "social/chat_text_info.h"
#include "social/expedition.h"
#include "social/feedback.h"
#include "social/guild_skill_tree.h"
#include "social/mail.h"
#include "social/select_avatar.h"

COMPONENTS(Chat_text_info, Expedition, Feedback, GuildSkillTree, Mail)
MEMBERS(SelectAvatar, type, grade, is_frame, is_gold, is_skin)
