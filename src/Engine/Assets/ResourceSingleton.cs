namespace Skirmish.Engine;

/// <summary>A singleton that is loaded as an asset. Its class specifies the key.</summary>
public abstract class ResourceSingleton<T> : DataAsset where T : ResourceSingleton<T>
{
    private static readonly string? Key = ResourceConfigAttribute.GetResouceKey<T>();

    public static T Instance => SingletonHolder<T>.Get(CreateInstance);

    public static bool HasInstance => SingletonHolder<T>.Living;

    /// <summary>If the asset does not exist, the next call tries again.</summary>
    public static void CreateInstance()
    {
        if (SingletonHolder<T>.Living)
            return;
        SingletonHolder<T>.Living = ResourceManager.Load<T>(Key);
        if (SingletonHolder<T>.Living)
            SingletonHolder<T>.Living.Initialize();
    }

    public static void DestroyInstance()
    {
        if (!SingletonHolder<T>.Living)
            return;
        SingletonHolder<T>.Living.Uninitialize();
        if (ResourceManager.HasInstance)
            ResourceManager.Instance.Unload(Key);
        SingletonHolder<T>.Living = null;
    }

    protected virtual void Initialize() { }
    protected virtual void Uninitialize() { }
}
