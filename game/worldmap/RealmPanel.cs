using System.Globalization;
using Engine;

namespace Game;

/// <summary>Shows a king and what his realm holds.</summary>
public abstract class RealmPanel : Component
{
    protected SceneObject m_face = null!;
    protected Text m_textGeneral = null!;
    protected Text m_textCity = null!;
    protected Text m_textCheckpoint = null!;
    protected Text m_textMoney = null!;
    protected Text m_textSoldier = null!;
    protected Text m_textPopulation = null!;

    protected void ShowRealm(string kingName)
    {
        var king = GamePublic.Instance.DataManager.GetKingInfo(kingName) ?? new KingInfo();
        Utility.SetGeneralFace(m_face, kingName);
        m_textGeneral.Content = Number(king.Generals.Count);
        m_textCity.Content = Number(king.TotalCitys);
        m_textCheckpoint.Content = Number(king.TotalLevel);
        m_textMoney.Content = Number(king.TotalMoney);
        m_textSoldier.Content = Number(king.TotalSoldier);
        m_textPopulation.Content = Number(king.TotalPopulation);
    }

    private static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
}
