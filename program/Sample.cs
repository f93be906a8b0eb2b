using System.Numerics;
using Engine;

namespace Jiuzhou;

/// <summary>A look at the engine without the game: a troop marches over the map below a panel of controls.</summary>
internal static class Sample
{
    private sealed class March : Component
    {
        private const float Speed = 46;
        private const float Border = 760;

        protected override void Update()
        {
            var at = Object.LocalPosition + new Vector3(Speed * Clock.Delta, 0, 0);
            if (at.X > Border)
                at.X -= 2 * Border;
            Object.LocalPosition = at;
        }
    }

    public static void Start()
    {
        var scene = new SceneObject("Scene Root");
        new SceneObject("SceneCamera", scene).AddComponent<Camera>().HalfHeight = 300;
        var map = new SceneObject("Map", scene) { LocalPosition = new(0, 0, 10) };
        map.AddComponent<SpriteRenderer>().Sprite = Assets.Load<Sprite>("UI/PanelPaper");
        map.LocalScale = new(9, 5, 1);
        for (var row = 0; row < 4; row++)
        {
            for (var file = 0; file < 12; file++)
            {
                var man = new SceneObject("Soldier", scene)
                {
                    LocalPosition = new(-500 + file * 44 + row * 12, -170 - row * 26, 3 - row),
                    LocalScale = new(-0.5f, 0.5f, 1),
                };
                var figure = man.AddComponent<SkeletonRenderer>();
                figure.Animation = "Run";
                figure.Skeleton = Assets.Load<Skeleton>("Army/Foot");
                figure.Player?.Step((row * 5 + file * 3) % 18 / 30f);
                man.AddComponent<March>();
            }
        }
        var views = new SceneObject("UI Root");
        views.AddComponent<ViewRect>();
        views.AddComponent<ViewCanvas>();
        // The scene is the background here.
        Assets.Load<Template>("Sample")?.Create(views).Find("Background")?.Destroy();
    }
}
