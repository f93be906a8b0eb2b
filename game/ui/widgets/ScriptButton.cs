using Engine;

namespace Game;

/// <summary>Stands on a button of a template and calls a script when it is tapped: function=OptionsView.Show</summary>
public sealed class ScriptButton : Component
{
    /// <summary>The function by its dotted path; it gets the button.</summary>
    public string Function { get; set; } = "";

    protected override void OnStart() => Object.OnClick(go => Hook.Call(Function, go));
}
