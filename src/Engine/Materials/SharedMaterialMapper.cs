namespace Skirmish.Engine;

/// <summary>Copies of materials that are changed for some purpose, one for each material and purpose.</summary>
public static class SharedMaterialMapper
{
    private static readonly Dictionary<(Material, string), Material> Copies = [];
    private static readonly List<Material> Created = [];

    /// <summary>True when the copy is new and has still to be changed.</summary>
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

    /// <summary>For a copy made elsewhere, which stays its maker's.</summary>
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
