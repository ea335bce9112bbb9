namespace Skirmish.Engine;

/// <summary>
/// A component with a single instance, accessible through its class. It has its own node, which is a child of the node "Boot" if
/// that exists.
/// </summary>
public abstract class MonoSingleton<T> : Component where T : MonoSingleton<T>, new()
{
    /// <summary>
    /// Created on first access if the class has the <see cref="AutoCreateSingletonAttribute"/>. Otherwise null until <see
    /// cref="CreateInstance"/> was called, see <see cref="HasInstance"/>.
    /// </summary>
    public static T Instance => SingletonHolder<T>.Get(CreateInstance);

    public static bool HasInstance => SingletonHolder<T>.Living;

    public static void CreateInstance()
    {
        if (!SingletonHolder<T>.Living)
            new SceneNode(typeof(T).Name, SceneNode.Find("Boot")).Add<T>();
    }

    public static void DestroyInstance()
    {
        if (SingletonHolder<T>.Living)
            DestroyNow(SingletonHolder<T>.Living.SceneNode);
    }

    protected virtual void Initialize() { }
    protected virtual void Uninitialize() { }

    protected override void OnCreate()
    {
        if (SingletonHolder<T>.Living)
        {
            DestroyNow(this);
            return;
        }
        SingletonHolder<T>.Living = (T)this;
        Initialize();
    }

    protected override void OnDestroy()
    {
        if (SingletonHolder<T>.Living != this)
            return;
        Uninitialize();
        SingletonHolder<T>.Living = null;
    }
}
