namespace Game;

/// <summary>A text of the dialogues.</summary>
public sealed class DataMessage
{
    public string Name = "", Value = "";
}
