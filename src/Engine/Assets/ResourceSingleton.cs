namespace Skirmish.Engine;

/// <summary>A data asset of which there is one at most, loaded by the key that its class names.</summary>
public abstract class ResourceSingleton<T> : DataAsset where T : ResourceSingleton<T>
{
    private static readonly bool AutoCreate = AutoCreateSingletonAttribute.Check<T>();
    private static readonly string? Key = ResourceConfigAttribute.GetResouceKey<T>();
    private static T? _instance;

    public static T Instance
    {
        get
        {
            if (!_instance && AutoCreate)
                CreateInstance();
            return _instance!;
        }
    }

    public static bool HasInstance => _instance;

    /// <summary>Does nothing while the asset is missing: the next call tries again.</summary>
    public static void CreateInstance()
    {
        if (_instance)
            return;
        _instance = ResourceManager.Load<T>(Key);
        if (_instance)
            _instance.Initialize();
    }

    public static void DestroyInstance()
    {
        if (!_instance)
            return;
        _instance.Uninitialize();
        if (ResourceManager.HasInstance)
            ResourceManager.Instance.Unload(Key);
        _instance = null;
    }

    public virtual void Initialize() { }
    public virtual void Uninitialize() { }
}
