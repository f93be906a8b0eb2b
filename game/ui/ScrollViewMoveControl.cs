using System.Numerics;
using Engine;

namespace Game;

/// <summary>A long list that has view objects only for the rows that can be seen.</summary>
public partial class ScrollViewMoveControl : Component
{
    public delegate void ShowOneListCallback(SceneObject row, int index);

    public void ShowList(SceneObject root, SceneObject template, int yOffset, int yStep, int count,
        ShowOneListCallback? callback, LuaFunction? callbackLua)
    {
    }

    public void SetScrollValueChange(Callback<Vector2>? callback, LuaFunction? callbackLua)
    {
    }

    /// <summary>Brings the rows in line with what can be seen.</summary>
    public void OnUpdate()
    {
    }
}
