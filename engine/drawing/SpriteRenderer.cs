namespace Engine;

/// <summary>Shows a sprite at the object's place, in the object's scale and turn.</summary>
public sealed class SpriteRenderer : SceneRenderer
{
    public Sprite? Sprite { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>How it is drawn; null for plainly. Renderers may share one, so change only a copy of your own.</summary>
    public Material? Material { get; set; }

    protected internal override void Draw(int part, float alpha)
    {
        var color = Color.WithAlpha(Color.A * alpha);
        if (Sprite is null || color.A <= 0)
            return;
        if (Material is { } material)
            material.Draw(Sprite, color, Object.World);
        else
            Batch.Quad(Sprite.Texture, Sprite.Bounds, Sprite.Uv, Batch.Tint(color), Object.World);
    }
}
