namespace Skirmish.Client;

/// <summary>One material for each texture and shader, so that all shapes with this texture can be drawn together.</summary>
public static class SharedSpriteMaterial
{
    private static readonly Dictionary<(Texture, string), Material> Made = [];

    public static Material? GetMaterial(Texture? texture, string? shader)
    {
        if (!texture || string.IsNullOrEmpty(shader))
            return null;
        if (!Made.TryGetValue((texture, shader), out var material) || !material)
            Made[(texture, shader)] = material = new(shader, texture);
        return material;
    }

    public static void Clear()
    {
        foreach (var material in Made.Values)
            Utility.DestroyImmediate(material);
        Made.Clear();
    }
}
