namespace Skirmish.Screens;

/// <summary>Shared instances of particle effects.</summary>
[AutoCreateSingleton]
public sealed class GlobalPsMgr : MonoSingleton<GlobalPsMgr>
{
    private readonly Dictionary<string, ParticleSystem?> _psTable = [];

    /// <summary>Also caches that an effect does not exist.</summary>
    public ParticleSystem? Get(string resPath)
    {
        if (_psTable.TryGetValue(resPath, out var cached))
            return cached;

        var node = ResourceManagerExt.LoadAndInstantiate(resPath);
        if (node)
            node.SetParent(SceneNode);
        return _psTable[resPath] = node ? node.GetBelow<ParticleSystem>() : null;
    }
}
