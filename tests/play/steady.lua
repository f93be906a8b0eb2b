-- Nobody falls at a single blow: the fight is to go on.
GamePublic.Instance:SetIsSeckill(false)
