namespace Skirmish.Client;

/// <summary>Plays the frames of a texture sheet.</summary>
public sealed class SharedTextureAnimation : SharedMaterialAnimation
{
    public int TileX = 1, TileY = 1;

    /// <summary>Seconds for all frames.</summary>
    public float AnimTime = 1;

    protected override Vector4 GetTilingOffset(float time, Vector4 initial) =>
        TextureAnimation.GetTilingOffset((int)(time / AnimTime % 1 * TileX * TileY), TileX, TileY);
}
