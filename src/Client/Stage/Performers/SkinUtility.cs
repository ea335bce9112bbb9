namespace Skirmish.Client;

/// <summary>
/// Finds the resources of a skin. Their paths are format strings: {0} is replaced by the skin's number within its role, and {1} always by
/// 1. Skins without a resource of their own use that of skin 0.
/// </summary>
public static class SkinUtility
{
    private const string OutfitEffectName = "Outfit";

    private static readonly Dictionary<(string Pattern, uint Skin), string?> ResPathTable = [];

    public static SceneNode? AllocPrefab(string? resPath, uint skinId, SceneNode? parent) =>
        AllocPrefab(resPath, skinId, parent, Vector3.Zero, Vector3.One, Quaternion.Identity);

    public static SceneNode? AllocPrefab(
        string? resPath, uint skinId, SceneNode? parent, Vector3 pos, Vector3 scale, Quaternion rot) =>
        GameObjectPoolMgr.Alloc(Find<SceneNode>(resPath, skinId), parent, pos, scale, rot);

    /// <summary>Returns the path of the skin's resource, or null if neither the skin nor skin 0 has one. The result is cached.</summary>
    public static string? Find<T>(string? resPath, uint skinId) where T : class
    {
        if (string.IsNullOrEmpty(resPath))
            return null;
        if (ResPathTable.TryGetValue((resPath, skinId), out var cachedPath))
            return cachedPath;

        var skinPath = string.Format(resPath, SkinIds.NumberOf(skinId), 1);
        var fallback = string.Format(resPath, 0, 1);
        // A missing sound cannot be detected by loading it, because it gets a placeholder.
        var hasOwn = typeof(T) == typeof(SoundClip)
            ? Package.Find("sounds/" + skinPath) != null
            : ResourceManager.Load<T>(skinPath) != null;
        return ResPathTable[(resPath, skinId)] = hasOwn ? skinPath : ResourceManager.Load<T>(fallback) != null ? fallback : null;
    }

    /// <summary>
    /// Applies a skin to a model, or the default one if the model lacks it. Some skins also add an effect around the fighter.
    /// </summary>
    public static void ApplySkin(SceneNode? model, uint skinId)
    {
        if (!model || model.GetBelow<SkeletonRenderer>(inactive: true) is not { } body || !body)
            return;
        body.initialSkinName = $"{SkinIds.NumberOf(skinId)}";
        if (body.skeleton is { } skeleton && !skeleton.SetSkin(body.initialSkinName))
            skeleton.SetSkin("default");
        body.MeshDirty = true;
        AddOutfitEffect(model, body, skinId);
    }

    // Objects that the fighter has created can have the same skin, but do not get the effect.
    private static void AddOutfitEffect(SceneNode model, SkeletonRenderer body, uint skinId)
    {
        EngineObject.DestroyNow(model.Child(OutfitEffectName));
        if (body.skeletonDataAsset is { } rig && rig.ObjectName == $"role{SkinIds.RoleOf(skinId)}"
            && ResourceManagerExt.LoadAndInstantiate($"AbRes/Outfit/{skinId}", model) is { } effect)
        {
            effect.ObjectName = OutfitEffectName;
        }
    }
}
