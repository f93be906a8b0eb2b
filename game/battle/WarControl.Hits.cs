using System.Numerics;
using Engine;

namespace Game;

// Whom a blow or a magic reaches.
public sealed partial class WarControl
{
    private const int SoldierDamage = 2;

    /// <summary>A general's blow along his row; true when somebody stood there.</summary>
    public bool OnGenenralHitChecking(Side side, int damage, Side dir, int range, int xPos, int yPos) =>
        Strike(side, damage, GeneralControl.ByGeneral, "", dir, range, xPos, yPos);

    /// <summary>A soldier's blow, or his missile's.</summary>
    public bool OnSoliderHitChecking(Side side, string force, Side dir, int range, int xPos, int yPos) =>
        Strike(side, SoldierDamage, GeneralControl.BySoldier, force, dir, range, xPos, yPos);

    /// <summary>A magic on a square of the field.</summary>
    public bool OnMagicHitChecking(int side, int gDamage, Vector3 pos, int region, bool isFire) =>
        OnMagicHitChecking(side, gDamage, new Rect(pos.X - region / 2, pos.Z - region / 2, region, region), isFire);

    /// <summary>A magic on a part of the field, whose y is the depth.</summary>
    public bool OnMagicHitChecking(int side, int gDamage, Rect region, bool isFire)
    {
        var (first, last) = (GetLocationPositionX(region.X), GetLocationPositionX(region.Right));
        var isHit = false;
        for (var row = GetLocationPositionY(region.Y); row <= GetLocationPositionY(region.Top); row++)
        {
            var from = Rng.Range(0, 2) == 0 ? Side.Left : Side.Right;
            isHit |= CheckDamage((Side)side, gDamage, GeneralControl.ByMagic, "-1", from, first, last, row, isFire);
        }
        return isHit;
    }

    private bool Strike(Side side, int damage, int type, string force, Side dir, int range, int xPos, int yPos)
    {
        var (first, last) = dir == Side.Left ? (xPos - range, xPos) : (xPos, xPos + range);
        for (var column = first; column <= last; column++)
        {
            if (!GetLocationIsEnemy(side, column, yPos))
                continue;
            CheckDamage(side, damage, type, force, dir, first, last, yPos, false);
            return true;
        }
        return false;
    }

    /// <summary>Hits every enemy of a side who stands in a piece of a row.</summary>
    private bool CheckDamage(Side side, int gDamage, int gType, string force, Side dir, int xS, int xE, int yPos, bool isFire)
    {
        var victims = side == Side.Right ? 1 : 2;
        var soldiers = SoldiersOf(victims);
        var isHit = false;
        // Whoever falls leaves the list, and the man behind him is spared.
        for (var i = 0; i < soldiers.Count; i++)
        {
            var soldier = soldiers[i];
            if (!Stands(soldier))
                continue;
            soldier.OnDamage(force, dir, isFire);
            isHit = true;
        }
        return HitGeneral(GeneralOf(victims)) | HitGeneral(AideOf(victims)) | isHit;

        bool Stands(HumanEntity man) => man.locationX >= xS && man.locationX <= xE && man.locationY == yPos;

        bool HitGeneral(GeneralControl? general)
        {
            if (general is null || !Stands(general))
                return false;
            general.OnDamage(gDamage, gType, isFire);
            return true;
        }
    }
}
