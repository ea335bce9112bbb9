namespace Skirmish.Engine;

/// <summary>
/// A component of which there is one at most, reached through its class. It lives on a node of its own, below the node
/// "Boot" if there is one.
/// </summary>
public abstract class MonoSingleton<T> : Component where T : MonoSingleton<T>, new()
{
    /// <summary>
    /// Made on first use if the class carries <see cref="AutoCreateSingletonAttribute"/>. Otherwise null before
    /// <see cref="CreateInstance"/>: whoever may come that early asks <see cref="HasInstance"/>.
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
