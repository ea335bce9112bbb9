namespace Skirmish.Client;

/// <summary>Base class of meshes that display a sprite in any size.</summary>
public abstract class SpriteShape : MeshShape
{
    /// <summary>Pixels of <see cref="Size"/> per scene unit. The sprite's own setting is ignored.</summary>
    public float PixPerUnit = 64;

    [Optional] public Sprite? Sprite;

    /// <summary>In pixels.</summary>
    public Vector2 Size = new(100, 100);

    public Color Color = Color.White;

    public void SetColor(Color c) => Change(ref Color, c);

    /// <summary>The size in scene units.</summary>
    protected Vector2 Extent => Size / PixPerUnit;

    protected sealed override void Build()
    {
        if (!Sprite)
            return;

        var material = Renderer.SharedMaterial;
        if (!material || material.MainTexture != Sprite.Texture)
            Renderer.SharedMaterial = SharedSpriteMaterial.GetMaterial(Sprite.Texture, "Sprites/Default");
        Build(Sprite);
        Mesh.Bounds = new(-Extent.X / 2, -Extent.Y / 2, Extent.X, Extent.Y);
    }

    protected abstract void Build(Sprite sprite);

    /// <summary>Returns the sprite's rectangle on its texture, in coordinates from 0 to 1.</summary>
    protected static Rect GetUvRect(Sprite sprite)
    {
        var size = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        return Rectangles.Between(sprite.Rect.Min / size, sprite.Rect.Max / size);
    }
}
