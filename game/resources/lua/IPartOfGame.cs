namespace Game;

/// <summary>Each running game has one of its own. A script that keeps it holds that of the game that is running.</summary>
internal interface IPartOfGame
{
    object Present { get; }
}
