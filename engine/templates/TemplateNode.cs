namespace Engine;

/// <summary>One word of a template's line: a plain word, a "text" in quotes, or key=value; with its place for messages.</summary>
internal sealed record TemplateWord(string Key, string? Value, bool IsText, string File, int Line)
{
    public string Where => $"{File}:{Line}";
}

/// <summary>One object of a template as it was written: its name, its words and what stands indented below it.</summary>
internal sealed class TemplateNode(string name, string file, int line)
{
    public string Name { get; } = name;
    public string File { get; } = file;
    public int Line { get; } = line;
    public List<TemplateWord> Words { get; } = [];
    public List<TemplateNode> Children { get; } = [];
}

/// <summary>The content of one template file: styles, colours, the files it includes and its objects.</summary>
internal sealed class TemplateFile(string path)
{
    public string Path { get; } = path;
    public List<TemplateNode> Roots { get; } = [];
    public Dictionary<string, TemplateNode> Styles { get; } = [];
    public Dictionary<string, Color> Colors { get; } = [];
    public List<TemplateWord> Includes { get; } = [];
    public List<string> Errors { get; } = [];
}
