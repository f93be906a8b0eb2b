using Engine;

namespace Game;

// What only scripts and templates call, ours or those of data sets.
public partial class MessageBox
{
    public void OnButtonOK(SceneObject go) => OnButtonOK_Key();

    public void OnButtonCancel(SceneObject go) => OnButtonCancel_Key();
}
