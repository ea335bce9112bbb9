namespace Skirmish.Engine;

/// <summary>A singleton that is loaded as an asset. Its class specifies the key.</summary>
public abstract class ResourceSingleton<T> : DataAsset where T : ResourceSingleton<T>
{
    private static readonly string? Key = ResourceConfigAttribute.GetResouceKey<T>();

    public static T Instance => OnlyOne<T>.Get(CreateInstance);

    public static bool HasInstance => OnlyOne<T>.Living;

    /// <summary>If the asset does not exist, the next call tries again.</summary>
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
