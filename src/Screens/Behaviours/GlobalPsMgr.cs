namespace Skirmish.Screens;

/// <summary>Particle effects of which one is enough for everybody.</summary>
[AutoCreateSingleton]
public sealed class GlobalPsMgr : MonoSingleton<GlobalPsMgr>
{
    private readonly Dictionary<string, ParticleSystem?> _psTable = [];

    /// <summary>What is missing is remembered too.</summary>
    public ParticleSystem? Get(string resPath)
    {
        if (_psTable.TryGetValue(resPath, out var known))
            return known;

        var node = ResourceManagerExt.LoadAndInstantiate(resPath);
        if (node)
            node.SetParent(SceneNode);
        return _psTable[resPath] = node ? node.GetBelow<ParticleSystem>() : null;
    }
}
