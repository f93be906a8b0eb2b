using System.Numerics;

namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class ModCityPathEditorControl
{
    public void Check(Vector3 position) => MapCameraControl.Instance.Check(position);

    /// <summary>Positive shows more of the map.</summary>
    public void OnZoom(float delta) => MapCameraControl.Instance.OnZoom(delta);
}
