namespace Skirmish.Engine;

public static class TextureUtility
{
    /// <summary>
    /// Decodes an image. The extension only decides between TGA and all other formats. If the image is
    /// damaged, TGA throws an <see cref="InvalidDataException"/>, and other formats return a texture with a single pixel.
    /// </summary>
    public static Texture LoadTexture(byte[] datas, string? ext)
    {
        if (ext?.TrimStart('.').Equals("tga", StringComparison.OrdinalIgnoreCase) == true)
            return TGALoader.LoadFromData(datas);

        var texture = new Texture(1, 1);
        texture.Load(datas);
        return texture;
    }
}
