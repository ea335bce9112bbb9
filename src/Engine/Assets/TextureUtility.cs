namespace Skirmish.Engine;

public static class TextureUtility
{
    /// <summary>A picture file as a texture; the ending tells TGA from all other formats. A damaged one leaves a single pixel.</summary>
    public static Texture LoadTexture(byte[] datas, string? ext)
    {
        if (ext?.TrimStart('.').Equals("tga", StringComparison.OrdinalIgnoreCase) == true)
            return TGALoader.LoadFromData(datas);

        var texture = new Texture(1, 1);
        texture.Load(datas);
        return texture;
    }
}
