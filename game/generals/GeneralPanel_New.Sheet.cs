using System.Numerics;
using Engine;

namespace Game;

// The sheet of one general.
public sealed partial class GeneralPanel_New
{
    /// <summary>The full figure is as large as fits into this; the template makes it larger.</summary>
    private static readonly Vector2 _figureSize = new(238, 310);

    public SceneObject m_face = null!;
    public SceneObject m_iconWeapon = null!, m_iconHorse = null!, m_iconThing = null!;
    public Text m_textWeapon = null!, m_textHorse = null!, m_textThing = null!;
    public Text? m_effectWeapon, m_effectHorse, m_effectThing;
    public Slider m_sliderHP = null!, m_sliderMP = null!, m_sliderSoldier = null!, m_sliderMorale = null!;
    public Text m_textHP = null!, m_textMP = null!, m_textSoldier = null!, m_textMorale = null!;
    public Text m_textName = null!, m_textKing = null!, m_textCity = null!, m_textRecord = null!;
    public Text m_textStrength = null!, m_textIntellect = null!, m_textLevel = null!, m_textExp = null!;
    public Text m_textLoyal = null!, m_textTired = null!;
    public Text m_textForce = null!, m_textFormation = null!;
    public Text m_textDescription = null!;
    public SceneObject[] m_iconMagic = null!;
    public SceneObject m_iconWise = null!;

    public void ShowGeneralName(string generalName)
    {
        if (GamePublic.Instance.DataManager.GetGeneralInfo(generalName) is not { } general)
            return;
        ShowPerson(general);
        ShowValues(general);
        GeneralSheet.ShowItem(m_iconWeapon, m_textWeapon, m_effectWeapon, general.Weapon);
        GeneralSheet.ShowItem(m_iconHorse, m_textHorse, m_effectHorse, general.Horse);
        GeneralSheet.ShowItem(m_iconThing, m_textThing, m_effectThing, general.Thing);
        GeneralSheet.ShowFighting(general, m_textForce, m_textFormation);
        GeneralSheet.ShowSkills(general, m_iconMagic, m_iconWise);
    }

    private void ShowPerson(GeneralInfo general)
    {
        Utility.SetImage(m_face, GeneralSheet.GetFigure(general.Face), _figureSize);
        Utility.SetLanguageText(m_textName, general.Name);
        Utility.SetLanguageText(m_textKing, general.King.Length > 0 ? general.King : GeneralSheet.Nobody);
        Utility.SetLanguageText(m_textCity, general.City.Length > 0 ? general.City : GeneralSheet.Nobody);
        m_textRecord.Content = GeneralSheet.Duels(general);
        m_textDescription.Content = DataManager.GetGeneralDescript(general.Name);
        m_textDescription.Object.Rect!.Height = m_textDescription.PreferredHeight;
        m_textDescription.Object.Rect.AnchoredPosition = Vector2.Zero;
    }

    private void ShowValues(GeneralInfo general)
    {
        GeneralSheet.ShowShare(m_sliderHP, m_textHP, general.CurHP, general.BaseHP);
        GeneralSheet.ShowShare(m_sliderMP, m_textMP, general.CurMP, general.BaseMP);
        GeneralSheet.ShowShare(m_sliderSoldier, m_textSoldier, general.SoldierCur + general.KnightCur, general.SoldierMax + general.KnightMax);
        GeneralSheet.ShowShare(m_sliderMorale, m_textMorale, general.Morale, 100);
        m_textStrength.Content = $"{general.Strength}";
        m_textIntellect.Content = $"{general.Intellect}";
        m_textLevel.Content = $"{general.Level}";
        m_textLoyal.Content = $"{general.Loyal}";
        m_textTired.Content = $"{general.Tired}";
        m_textExp.Content = GeneralSheet.MissingExperience(general);
    }
}
