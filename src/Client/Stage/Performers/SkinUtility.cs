namespace Skirmish.Client;

/// <summary>
/// Finds the resources of a skin. The placeholder {0} in a path stands for the skin's number within its role. Skins without a resource
/// of their own use that of skin 0.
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

    public static T? LoadRes<T>(string? resPath, uint skinId) where T : class =>
        ResourceManager.Load<T>(Find<T>(resPath, skinId));

    /// <summary>Returns the path of the resource, or null if it does not exist. The result is cached.</summary>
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
    /// Applies a skin to a model, or the default one if the model lacks it. Some skins also add an effect around the fighter.
    /// </summary>
    public static void ApplySkin(SceneNode? figure, uint skinId)
    {
        if (!figure || figure.GetBelow<SkeletonRenderer>(inactive: true) is not { } body || !body)
            return;
        body.initialSkinName = $"{SkinIds.NumberOf(skinId)}";
        if (body.skeleton is { } skeleton && !skeleton.SetSkin(body.initialSkinName))
            skeleton.SetSkin("default");
        body.MeshDirty = true;
        AddOutfitEffect(figure, body, skinId);
    }

    /// <summary>Only for the fighter itself, not for objects that it has created.</summary>
    private static void AddOutfitEffect(SceneNode figure, SkeletonRenderer body, uint skinId)
    {
        EngineObject.DestroyNow(figure.Child(OutfitEffectName));
        if (body.skeletonDataAsset is { } rig && rig.ObjectName == $"role{SkinIds.RoleOf(skinId)}"
            && ResourceManagerExt.LoadAndInstantiate($"AbRes/Outfit/{skinId}", figure) is { } around)
        {
            around.ObjectName = OutfitEffectName;
        }
    }

    public static void Clear() => ResPathTable.Clear();
}
