namespace Game;

// Where a general belongs: king, city, captivity.
public sealed partial class GeneralInfo
{
    private static DataManager State => GamePublic.Instance.DataManager;

    /// <summary>Moves a serving general to another king; an unknown name leaves him without one.</summary>
    public void SetKing(string? kingName)
    {
        if (Status != "登")
            return;
        kingName ??= "";
        State.Kings[m_king]?.Generals.Remove(Name);
        if (m_king.Length > 0 && m_king != kingName)
            Title = "";
        m_king = kingName;
        if (kingName.Length == 0 || Prisoner.Length > 0)
            return;
        if (State.Kings[kingName] is not { } king)
        {
            m_king = "";
            return;
        }
        if (!king.Generals.Contains(Name))
            king.Generals.Insert(king.Name == Name ? 0 : king.Generals.Count, Name);
    }

    /// <summary>Moves him to another city. If he serves, he is a captive in a city of another king, and free in one that doesn't exist.</summary>
    public void SetCity(string? cityName)
    {
        cityName ??= "";
        if (Status != "登")
        {
            m_city = cityName;
            return;
        }
        State.Citys[m_city]?.Generals.Remove(Name);
        m_city = cityName;
        if (cityName.Length == 0)
            return;
        if (State.Citys[cityName] is not { } city)
        {
            LeaveService();
            return;
        }
        if (m_king != city.King || m_prisoner.Length > 0)
            SetPrisoner(city.King);
        else if (!city.Generals.Contains(Name))
            city.Generals.Insert(city.Major == Name ? 0 : city.Generals.Count, Name);
    }

    /// <summary>Makes a serving general a king's captive, or with "" sets him free again in the service of his own king.</summary>
    public void SetPrisoner(string? kingName)
    {
        if (Status != "登")
            return;
        m_prisoner = kingName ?? "";
        if (m_prisoner.Length == 0)
            SetKing(m_king);
        else
            State.Kings[m_king]?.Generals.Remove(Name);
    }
}
