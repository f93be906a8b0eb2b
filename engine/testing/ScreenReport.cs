using System.Text;

namespace Engine;

/// <summary>Tells in words what is on the screen.</summary>
public static class ScreenReport
{
    private const int MostLines = 60;

    /// <summary>Name, text, place and size of an object.</summary>
    public static string Line(SceneObject what)
    {
        var place = what.Rect is { } rect
            ? $"at {rect.AnchoredPosition.X:0.#},{rect.AnchoredPosition.Y:0.#} size {rect.Width:0.#}x{rect.Height:0.#}"
            : $"at {what.LocalPosition.X:0.#},{what.LocalPosition.Y:0.#},{what.LocalPosition.Z:0.#}";
        return $"{what.Path} {place} \"{TextOf(what)}\"{(what.ActiveInHierarchy ? "" : " hidden")}";
    }

    /// <summary>The object's own text, or those of what lies below it.</summary>
    public static string TextOf(SceneObject what)
    {
        if (what.GetComponent<InputField>() is { } field)
            return field.Content;
        return what.GetComponent<Text>()?.Content
            ?? string.Join(" ", what.GetComponentsInChildren<Text>().Where(t => t.Object.ActiveInHierarchy).Select(t => t.Content));
    }

    /// <summary>The views and everything on them that can be clicked or read.</summary>
    public static string Text()
    {
        var report = new StringBuilder();
        var lines = 0;
        // Things of the scene last: there can be hundreds of them.
        foreach (var what in ScreenFinder.All().OrderBy(o => o.Rect is null || o.GetComponentInParent<ViewCanvas>() is { InScene: true }))
        {
            var canBeUsed = what.GetComponent<Control>() is not null || what.GetComponent<BoxCollider>() is not null;
            var text = what.GetComponent<Text>()?.Content ?? "";
            if (!canBeUsed && text.Length == 0)
                continue;
            if (++lines > MostLines)
                return report.Append("    ...\n").ToString();
            report.Append("    ").Append(what.Path).Append(text.Length > 0 ? $" \"{text.ReplaceLineEndings(" ")}\"" : "").Append('\n');
        }
        return report.ToString();
    }
}
