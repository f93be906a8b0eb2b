using System.Numerics;

namespace Game;

// What only scripts and templates call, ours or those of data sets.
public partial class SoldierControl
{
    public int dieBodyStep;
    public int targetLocationX, targetLocationY;
    public Vector3 deadBodyOffset = new(0, 50, 0);

    public void OnSoldierAttackEvent(string eventName) => OnSoldierAttackEvent();

    public bool OnDamage(string force, WarControl.Side dir) => OnDamage(force, (int)dir);

    public HumanEntity? GetTargetEnemy() => targetEnemy;

    public int GetLocationX() => locationX;

    public int GetLocationY() => locationY;

    public void BackAnimation()
    {
        if (isRunning)
            PlayAnimationWalk();
        else
            PlayAnimationWait();
    }

    public float GetAnimationTime(string name) => 0;

    public bool isFighting, isParrying, hadCheckAttack, isOnFightPosition;
}
