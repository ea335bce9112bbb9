namespace Skirmish.Engine;

/// <summary>A data asset of which there is one at most, loaded by the key that its class names.</summary>
public abstract class ResourceSingleton<T> : DataAsset where T : ResourceSingleton<T>
{
    private static readonly string? Key = ResourceConfigAttribute.GetResouceKey<T>();

    public static T Instance => OnlyOne<T>.Get(CreateInstance);

    public static bool HasInstance => OnlyOne<T>.Living;

    /// <summary>Does nothing while the asset is missing: the next call tries again.</summary>
    public static void CreateInstance()
    {
        if (OnlyOne<T>.Living)
            return;
        OnlyOne<T>.Living = ResourceManager.Load<T>(Key);
        if (OnlyOne<T>.Living)
            OnlyOne<T>.Living.Initialize();
    }

    public static void DestroyInstance()
    {
        if (!OnlyOne<T>.Living)
            return;
        OnlyOne<T>.Living.Uninitialize();
        if (ResourceManager.HasInstance)
            ResourceManager.Instance.Unload(Key);
        OnlyOne<T>.Living = null;
    }

    protected virtual void Initialize() { }
    protected virtual void Uninitialize() { }
}
