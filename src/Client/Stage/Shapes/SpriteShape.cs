namespace Skirmish.Client;

/// <summary>A sprite as a mesh: bars and frames take any size, and can be cut, without new art.</summary>
public abstract class SpriteShape : MeshShape
{
    /// <summary>How many pixels of <see cref="Size"/> make one unit of the scene, whatever the sprite's own density.</summary>
    public float PixPerUnit = 64;

    [Optional] public Sprite? Sprite;

    /// <summary>In pixels.</summary>
    public Vector2 Size = new(100, 100);

    public Color Color = Color.White;

    public void SetColor(Color c) => Change(ref Color, c);

    /// <summary>The size in the scene.</summary>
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

    /// <summary>Where the sprite lies on its texture, from 0 to 1.</summary>
    protected static Rect PartOf(Sprite sprite)
    {
        var size = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        return Rectangles.Between(sprite.Rect.Min / size, sprite.Rect.Max / size);
    }
}
