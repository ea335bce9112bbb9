namespace Skirmish.Engine;

/// <summary>
/// A component with a single instance, created from the template of its class. If the template is instantiated again, the component
/// is removed from the new copy.
/// </summary>
public abstract class PrefabSingleton<T> : PrefabInstance<T> where T : PrefabSingleton<T>
{
    /// <summary>
    /// Created on first access if the class has the <see cref="AutoCreateSingletonAttribute"/>. Otherwise null until <see
    /// cref="CreateInstance()"/> was called.
    /// </summary>
    public static T Instance => SingletonHolder<T>.Get(CreateInstance);

    public static bool HasInstance => SingletonHolder<T>.Living;

    public static void CreateInstance() => CreateInstance(ResKey, null);

    public static void CreateInstance(SceneNode? parent) => CreateInstance(ResKey, parent);

    public static void CreateInstance(SceneNode? parent, Vector3 pos, Vector3 scale, Quaternion rot) =>
        CreateInstance(ResKey, parent, pos, scale, rot);

    public static void CreateInstance(string? resKey) => CreateInstance(resKey, null);

    public static void CreateInstance(string? resKey, SceneNode? parent) =>
        CreateInstance(resKey, parent, Vector3.Zero, Vector3.One, Quaternion.Identity);

    public static void CreateInstance(string? resKey, SceneNode? parent, Vector3 pos, Vector3 scale, Quaternion rot)
    {
        if (!SingletonHolder<T>.Living)
            Create(resKey, parent, pos, scale, rot, usePool: false);
    }

    public static void DestroyInstance()
    {
        if (SingletonHolder<T>.Living)
            DestroyNow(SingletonHolder<T>.Living.SceneNode);
    }

    /// <summary>Loads the template before its first use, either immediately or in one of the next frames.</summary>
    public static void PreLoadRes(bool async)
    {
        if (async)
            ResourceManager.AsyncLoad(ResKey);
        else
            ResourceManager.Load(ResKey);
    }

    protected virtual void Initialize() { }
    protected virtual void Uninitialize() { }

    protected override void OnAwake()
    {
        if (SingletonHolder<T>.Living)
        {
            DestroyNow(this);
            return;
        }
        SceneNode.ObjectName = SceneNode.ObjectName.Replace("(Clone)", "");
        PrefabSingletonTable.AddSingleton(this);
        SingletonHolder<T>.Living = (T)this;
        Initialize();
    }

    protected override void OnDestroyed()
    {
        if (SingletonHolder<T>.Living != this)
            return;
        Uninitialize();
        PrefabSingletonTable.RemoveSingleton(this);
        SingletonHolder<T>.Living = null;
    }
}

/// <summary>All instances of <see cref="PrefabSingleton{T}"/>, by class.</summary>
public static class PrefabSingletonTable
{
    public static readonly Dictionary<Type, Component> SingletonTable = [];

    public static void AddSingleton(Component instance) => SingletonTable[instance.GetType()] = instance;

    public static void RemoveSingleton(Component instance) => SingletonTable.Remove(instance.GetType());
}
