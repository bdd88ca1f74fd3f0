#include "modes/enemy.h"

// Shows whom the player is about to fight.
void Enemy::AttackEnemy() {}

OPERATIONS(Enemy, AttackEnemy)
