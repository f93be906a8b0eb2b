namespace Game;

// The men whom a city has ready for its generals.
public sealed partial class CityInfo
{
    /// <summary>Takes the room for generals and for reservists from the city's size. The scripts call it after a city has grown.</summary>
    public void CheckLimits()
    {
        CheckGeneralMax();
        ReservistMax = Population <= 10000 ? 100 : Math.Clamp(Population / 1000, 150, 500);
    }

    /// <summary>Fills a general's ranks as far as the men go, those of the riders first.</summary>
    public void Reinforce(GeneralInfo general)
    {
        general.KnightCur += Take(general.KnightMax - general.KnightCur);
        general.SoldierCur += Take(general.SoldierMax - general.SoldierCur);

        int Take(int need)
        {
            var men = Math.Clamp(need, 0, Math.Max(0, Reservist));
            Reservist -= men;
            return men;
        }
    }

    /// <summary>Takes a general's men back as far as there is room for them, the riders first.</summary>
    public void TakeBack(GeneralInfo general)
    {
        general.KnightCur -= Receive(general.KnightCur);
        general.SoldierCur -= Receive(general.SoldierCur);

        int Receive(int troops)
        {
            var men = Math.Clamp(ReservistMax - Reservist, 0, troops);
            Reservist += men;
            return men;
        }
    }
}
