using Engine;

namespace Game;

/// <summary>Edits the skills of a general: up to eight, each with a level.</summary>
public sealed partial class SetGeneralSkillPanel : Component
{
    public static SetGeneralSkillPanel? Show() => null;

    /// <summary>Type 0 means his own skills, any other those as an adviser. OK refills the lists and then calls back.</summary>
    public void SetData(int type, List<int> listID, List<int> listLevel, Callback callback) { }
}
