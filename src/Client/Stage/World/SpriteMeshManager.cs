namespace Skirmish.Client;

/// <summary>All sprites of a map that never move, drawn as a few meshes.</summary>
public sealed class SpriteMeshManager(AreaDivision division)
{
    private readonly Dictionary<SpriteMesh.SpriteMeshKey, SpriteMesh> _meshTable = [];
    private readonly HashSet<SpriteMesh> _dirtyMeshs = [];

    public void AddSprite(SpriteMesh.SpriteInfo info)
    {
        if (!_meshTable.TryGetValue(info.Key, out var mesh))
            _meshTable[info.Key] = mesh = new();
        mesh.AddSprite(info);
        _dirtyMeshs.Add(mesh);
    }

    public void RemoveSprite(SpriteMesh.SpriteInfo info)
    {
        if (!_meshTable.TryGetValue(info.Key, out var mesh))
            return;

        mesh.RemoveSprite(info);
        _dirtyMeshs.Add(mesh);
    }

    /// <summary>Forgets all sprites. Meshes that were already built stay on the map.</summary>
    public void Clear()
    {
        _meshTable.Clear();
        _dirtyMeshs.Clear();
    }

    /// <summary>Rebuilds the meshes that have changed.</summary>
    public void Refresh()
    {
        foreach (var mesh in _dirtyMeshs)
        {
            if (mesh.Dirty)
                mesh.Rebuild(division);
        }
        _dirtyMeshs.Clear();
    }
}
