namespace Skirmish.Client;

/// <summary>
/// Finds the art of a skin. A path holds {0} where the skin's number within its role goes; a skin that has no art of its own
/// looks like skin 0.
/// </summary>
public static class SkinUtility
{
    private const string Surroundings = "Outfit";

    private static readonly Dictionary<(string Pattern, uint Skin), string?> ResPathTable = [];

    public static SceneNode? AllocPrefab(string? resPath, uint skinId, SceneNode? parent) =>
        AllocPrefab(resPath, skinId, parent, Vector3.Zero, Vector3.One, Quaternion.Identity);

    public static SceneNode? AllocPrefab(
        string? resPath, uint skinId, SceneNode? parent, Vector3 pos, Vector3 scale, Quaternion rot) =>
        GameObjectPoolMgr.Alloc(Find<SceneNode>(resPath, skinId), parent, pos, scale, rot);

    public static T? LoadRes<T>(string? resPath, uint skinId) where T : class =>
        ResourceManager.Load<T>(Find<T>(resPath, skinId));

    /// <summary>The key of the art; null when there is none. Either answer is remembered.</summary>
    public static string? Find<T>(string? resPath, uint skinId) where T : class
    {
        if (string.IsNullOrEmpty(resPath))
            return null;
        if (ResPathTable.TryGetValue((resPath, skinId), out var known))
            return known;

        var own = string.Format(resPath, SkinIds.NumberOf(skinId), 1);
        var plain = string.Format(resPath, 0, 1);
        return ResPathTable[(resPath, skinId)] =
            ResourceManager.Load<T>(own) != null ? own : ResourceManager.Load<T>(plain) != null ? plain : null;
    }

    /// <summary>
    /// Puts the colours of an outfit on the figure, or those of the plain one if it has no such outfit. Some outfits also have
    /// something that surrounds who wears them.
    /// </summary>
    public static void Dress(SceneNode? figure, uint skinId)
    {
        if (!figure || figure.GetBelow<SkeletonRenderer>(inactive: true) is not { } body || !body)
            return;
        body.initialSkinName = $"{SkinIds.NumberOf(skinId)}";
        if (body.skeleton is { } skeleton && !skeleton.SetSkin(body.initialSkinName))
            skeleton.SetSkin("default");
        body.MeshDirty = true;
        Surround(figure, body, skinId);
    }

    /// <summary>Only the fighter himself: what he builds and winds up has his colours, not his snow.</summary>
    private static void Surround(SceneNode figure, SkeletonRenderer body, uint skinId)
    {
        EngineObject.DestroyNow(figure.Child(Surroundings));
        if (body.skeletonDataAsset is { } rig && rig.ObjectName == $"role{SkinIds.RoleOf(skinId)}"
            && ResourceManagerExt.LoadAndInstantiate($"AbRes/Outfit/{skinId}", figure) is { } around)
        {
            around.ObjectName = Surroundings;
        }
    }

    public static void Clear() => ResPathTable.Clear();
}
