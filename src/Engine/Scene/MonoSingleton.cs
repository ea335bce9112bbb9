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
    public static T Instance => OnlyOne<T>.Get(CreateInstance);

    public static bool HasInstance => OnlyOne<T>.Living;

    public static void CreateInstance()
    {
        if (!OnlyOne<T>.Living)
            new SceneNode(typeof(T).Name, SceneNode.Find("Boot")).Add<T>();
    }

    public static void DestroyInstance()
    {
        if (OnlyOne<T>.Living)
            DestroyNow(OnlyOne<T>.Living.SceneNode);
    }

    protected virtual void Initialize() { }
    protected virtual void Uninitialize() { }

    protected override void OnCreate()
    {
        if (OnlyOne<T>.Living)
        {
            DestroyNow(this);
            return;
        }
        OnlyOne<T>.Living = (T)this;
        Initialize();
    }

    protected override void OnDestroy()
    {
        if (OnlyOne<T>.Living != this)
            return;
        Uninitialize();
        OnlyOne<T>.Living = null;
    }
}
