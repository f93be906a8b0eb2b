using Engine;

namespace Game;

/// <summary>The title menu.</summary>
public sealed class StartMenuState : GameState
{
    public override void OnEnter()
    {
        Loop.Closing = null;
        ResourcesManager.Instance.UnloadUnusedAssets();
        StartMenu_New.Show();
    }

    public override void OnExit() => StartMenu_New.DestroyView();
}
