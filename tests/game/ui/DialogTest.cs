using Engine;
using Game;

namespace GameTests;

/// <summary>Opens the real dialogs without a window and uses them as a player would.</summary>
public abstract class DialogTest : GameTest
{
    protected List<string> Told { get; } = [];

    protected DialogTest()
    {
        GameTypes.Register();
        Assets.AddRoot(Repository.Folder("content/views"));
        new SceneObject("UI Root").AddComponent<ViewRect>();
    }

    protected static T? Open<T>() where T : Component =>
        Scene.Roots.Select(root => root.GetComponentInChildren<T>()).LastOrDefault(found => found.Exists());

    /// <summary>Taps a button; one that is gone takes no taps.</summary>
    protected static void Click(SceneObject button) => button.GetComponent<Button>()?.Press();

    protected static void Back() => InputManager.Instance.OnEscapeEvent();

    protected static void Seconds(float seconds) => Loop.Steps((int)MathF.Round(seconds * 30));

    protected void Tell(string what) => Told.Add(what);
}
