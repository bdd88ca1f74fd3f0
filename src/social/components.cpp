// What scene files may put on a node.
#include "social/chat.h"
#include "social/expedition.h"
#include "social/feedback.h"
#include "social/friend_info.h"
#include "social/guild.h"
#include "social/guild_skill_tree.h"
#include "social/mail.h"
#include "social/referal_control.h"
#include "social/select_avatar.h"

// Friend_info, Guild and Referal_control list their members in their own source files, while
// SelectAvatar has its list right here.
COMPONENTS(Chat, Expedition, Feedback, Friend_info, Guild, GuildSkillTree, Mail, Referal_control, SelectAvatar)

MEMBERS(SelectAvatar, type, grade, is_frame, is_gold, is_skin)
