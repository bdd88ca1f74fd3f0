// What scene files may put on a node.
#include "friends/friends.h"
#include "player/friend_info.h"

COMPONENTS(Friends)

OPERATIONS(Friends, M_SendGetAll, M_SearchFriendId, M_AddFriend, M_DeleteFriend, M_AcceptFriend, M_RejectFriend,
           M_CancelRequestFriend)
