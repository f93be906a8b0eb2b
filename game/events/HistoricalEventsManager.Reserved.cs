using static Game.HistoricalEventsDefine;

namespace Game;

// The generals whom events will place: nobody else can find them until then.
public sealed partial class HistoricalEventsManager
{
    /// <summary>
    /// Gives up the generals whom no event can place any more, and all of them while the player has switched the events off: otherwise
    /// nobody would ever find them.
    /// </summary>
    private void ReleaseReserved() =>
        m_listGeneralStatus.RemoveAll(name => !GamePublic.Instance.IsShowScene || !m_listEvent.Exists(happening => CanPlace(happening, name)));

    /// <summary>Whether an event may still let a free general join a king.</summary>
    private static bool CanPlace(Data happening, string general) => happening is not { IsHappen: true, IsRepeat: false }
        && GeneralsOf(happening).Contains(general) && !happening.ListCondition.Exists(entry => IsOutOfReach(entry, general));

    /// <summary>Whether a condition can never hold again while the general is free: its years are over, somebody in it is dead, or he must serve a king.</summary>
    private static bool IsOutOfReach(ConditionData entry, string general) => entry switch
    {
        { HistoryTimeData.YearNum: { Type: DataNumType.Equal or DataNumType.Lesser } year } => year.Value < GamePublic.Instance.CurrentYear,
        { KingData.Name: var king } => IsDead(king),
        { GeneralData: { } who } when who.IsStatus.Type == DataBoolType.True || NameOf(who.KingName).Length > 0 =>
            IsDead(who.Name) || NameOf(who.Name) == general,
        _ => false,
    };

    private static bool IsDead(NameData name) => State.Generals[NameOf(name)] is { Status: "斩" };
}
