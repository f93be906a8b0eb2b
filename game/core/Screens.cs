namespace Game;

/// <summary>The names of the screens, which are those of their classes: <c>ChangeState(Screens.WorldMapState)</c> goes to the map.</summary>
public static class Screens
{
    public const string StartMenuState = "StartMenuState";
    public const string SelectTimesState = "SelectTimesState";
    public const string SelectKingState = "SelectKingState";
    public const string InternalAffairsState = "InternalAffairsState";
    public const string WorldMapState = "WorldMapState";
    public const string BattleSelectState = "BattleSelectState";
    public const string WarState = "WarState";
    public const string TournamentState = "TournamentState";
    public const string CheatMakerState = "CheatMakerState";
    public const string SelectMODState = "SelectMODState";
    public const string MODEditorState = "MODEditorState";
}
