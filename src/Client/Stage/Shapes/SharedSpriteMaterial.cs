namespace Skirmish.Client;

/// <summary>Caches one material per texture and shader, so that shapes with the same texture can be drawn in one batch.</summary>
public static class SharedSpriteMaterial
{
    private static readonly Dictionary<(Texture, string), Material> Materials = [];

    public static Material? GetMaterial(Texture? texture, string? shader)
    {
        if (!texture || string.IsNullOrEmpty(shader))
            return null;
        if (!Materials.TryGetValue((texture, shader), out var material) || !material)
            Materials[(texture, shader)] = material = new(shader, texture);
        return material;
    }

    public static void Clear()
    {
        foreach (var material in Materials.Values)
            Utility.DestroyImmediate(material);
        Materials.Clear();
    }
}
