namespace Game;

/// <summary>
/// The rules of a war that isn't fought on the battlefield: what a general is worth, and what a victory costs him. Nothing is
/// changed here: <see cref="ArmyControl"/> fights by them, and others foresee with them how a war would end.
/// </summary>
public static class WarFormula
{
    /// <summary>What luck may add to a general's power in a duel, and one more.</summary>
    internal const int Luck = 20;

    private const int WoundedLoser = 2;
    private const int LeastHPOfWinner = 15;

    /// <summary>What a rider and a man on foot hold off before they fall.</summary>
    private const int Rider = 6, Soldier = 3;

    public static int GetPower(GeneralInfo general) => Force.Of(general).Power;

    public static int GetPower(List<string> generals) => Gather(generals).Sum(force => force.Power);

    /// <summary>Whether a power is so much greater than some generals' that the player should hear of it beforehand.</summary>
    internal static bool IsOverwhelming(int power, List<string> generals) => power > 2 * GetPower(generals);

    /// <summary>
    /// How many of the attackers, from the first on, would beat all defenders, who count for so much more each; 0 when all of them
    /// are too few. They come in armies of at most that many, one after the other; who was beaten in the city stands there again, wounded.
    /// </summary>
    public static int GetNeeded(List<string> attackers, List<string> defenders, int bonus, int armySize)
    {
        var (all, garrison) = (Gather(attackers), Gather(defenders));
        var i = 0;
        for (var number = 1; number <= all.Length; number++)
        {
            if (number % armySize == 1 || armySize == 1)
                i = 0;
            var attacker = all[number - 1];
            for (; i < garrison.Length; i++)
            {
                var (attack, defence) = (attacker.Power, Math.Max(0, garrison[i].Power + bonus));
                if (attack <= defence)
                {
                    garrison[i] = garrison[i].After(attack);
                    break;
                }
                garrison[i] = garrison[i].Beaten;
                attacker = attacker.After(defence);
            }
            if (i == garrison.Length)
                return number;
        }
        return 0;
    }

    /// <summary>In how many of a hundred such wars the attackers win, and what either side loses in one. Who only looks leaves the game's own luck alone.</summary>
    public static (int Chance, int Attackers, int Defenders) Foresee(List<string> attackers, List<string> defenders)
    {
        const int Wars = 100;
        var luck = new Random(1);
        var (chance, left, right) = (0, 0, 0);
        for (var war = 0; war < Wars; war++)
        {
            var (first, second) = (Gather(attackers), Gather(defenders));
            var (before, behind) = (Men(first), Men(second));
            chance += Wins(first, second, luck) ? 1 : 0;
            (left, right) = (left + before - Men(first), right + behind - Men(second));
        }
        return (chance, left / Wars, right / Wars);

        static int Men(Force[] side) => side.Sum(force => force.Soldiers + force.Knights);
    }

    private static bool Wins(Force[] attackers, Force[] defenders, Random luck)
    {
        for (var (i, j) = (0, 0); ;)
        {
            if (i == defenders.Length)
                return true;
            if (j == attackers.Length)
                return false;
            var (attack, defence) = (attackers[j].Power + luck.Next(Luck), defenders[i].Power + luck.Next(Luck));
            if (attack > defence)
                (attackers[j], defenders[i]) = (attackers[j].After(defence), defenders[i++].Beaten);
            else
                (defenders[i], attackers[j]) = (defenders[i].After(attack), attackers[j++].Beaten);
        }
    }

    private static Force[] Gather(List<string> names) =>
        [.. names.Select(name => GamePublic.Instance.DataManager.Generals[name]).OfType<GeneralInfo>().Select(Force.Of)];

    /// <summary>What a general brings to a duel.</summary>
    internal readonly record struct Force(int Soldiers, int Knights, int Strength, int HP, int MP)
    {
        /// <summary>What a lost duel leaves.</summary>
        public Force Beaten => this with { Soldiers = 0, Knights = 0, HP = WoundedLoser, MP = WoundedLoser };

        public int Power => 3 * Soldiers + 4 * Knights + 2 * Strength + HP + MP / 2;

        public static Force Of(GeneralInfo general) => new(general.SoldierCur, general.KnightCur, general.Strength, general.CurHP, general.CurMP);

        public void GiveTo(GeneralInfo general) =>
            (general.KnightCur, general.SoldierCur, general.CurHP, general.CurMP) = (Knights, Soldiers, HP, MP);

        /// <summary>What a won duel leaves: first the riders fall, then the men on foot; the last of it meets the general himself.</summary>
        public Force After(int damage)
        {
            if (Rider * Knights >= damage)
                return this with { Knights = Knights - damage / Rider };
            damage -= Rider * Knights;
            if (Soldier * Soldiers >= damage)
                return this with { Knights = 0, Soldiers = Soldiers - damage / Soldier };
            damage -= Soldier * Soldiers;
            var left = this with { Knights = 0, Soldiers = 0 };
            return MP / 2 >= damage
                ? left with { MP = MP - 2 * damage }
                : left with { HP = Math.Max(LeastHPOfWinner, HP + MP / 2 - damage), MP = 0 };
        }
    }
}
