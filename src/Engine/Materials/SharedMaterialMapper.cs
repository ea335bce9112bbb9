namespace Skirmish.Engine;

/// <summary>Modified copies of materials, cached by material and purpose.</summary>
public static class SharedMaterialMapper
{
    private static readonly Dictionary<(Material, string), Material> Copies = [];
    private static readonly List<Material> Created = [];

    /// <summary>Returns true if the copy was just created, so that the caller must modify it.</summary>
    public static bool GetOrCreateMat(Material? orgMat, string? key, out Material? mat)
    {
        mat = GetMat(orgMat, key);
        if (mat || !orgMat || string.IsNullOrEmpty(key))
            return false;
        mat = orgMat.Copy();
        Created.Add(mat);
        AddMat(orgMat, key, mat);
        return true;
    }

    public static Material? GetMat(Material? orgMat, string? key) =>
        orgMat && !string.IsNullOrEmpty(key) ? Copies.GetValueOrDefault((orgMat, key)) : null;

    /// <summary>Adds a copy that was created elsewhere. The caller keeps the ownership.</summary>
    public static void AddMat(Material? orgMat, string? key, Material newMat)
    {
        if (orgMat && !string.IsNullOrEmpty(key))
            Copies[(orgMat, key)] = newMat;
    }

    public static void Clear()
    {
        foreach (var material in Created)
            Utility.DestroyImmediate(material);
        Created.Clear();
        Copies.Clear();
    }
}
