-- Three fights before the end, none of them over at once.
LastEnemy = { servants = 2, soldiers = 5, health = 20 }
