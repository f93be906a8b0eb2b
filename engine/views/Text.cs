namespace Engine;

public sealed class Text : Component
{
    public string Content { get; set; } = "";
}
