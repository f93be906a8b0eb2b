namespace Game;

/// <summary>Lays an army out in its formation.</summary>
public sealed class SolidersCreator : Singleton<SolidersCreator>
{
    public void SoldiersCreate(string battle, WarControl.Side side, string forceName, int soldierNum, int cavalryNum) { }

    public void OnFormation1(WarControl.Side side, string forceName, int sNum, int kNum) { }

    public void OnFormation2(WarControl.Side side, string forceName, int sNum, int kNum) { }

    public void OnFormation3(WarControl.Side side, string forceName, int sNum, int kNum) { }

    public void OnFormation4(WarControl.Side side, string forceName, int sNum, int kNum) { }

    public void OnFormation5(WarControl.Side side, string forceName, int sNum, int kNum) { }

    public void OnFormation6(WarControl.Side side, string forceName, int sNum, int kNum) { }

    public void OnFormation9(WarControl.Side side, string forceName, int sNum, int kNum) { }
}
