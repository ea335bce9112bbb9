namespace Skirmish.Engine;

/// <summary>
/// A component of which there is one at most, reached through its class. It lives on a node of its own, below the node
/// "Boot" if there is one.
/// </summary>
public abstract class MonoSingleton<T> : Component where T : MonoSingleton<T>, new()
{
    private static readonly bool AutoCreate = AutoCreateSingletonAttribute.Check<T>();
    private static T? _instance;

    /// <summary>
    /// Made on first use if the class carries <see cref="AutoCreateSingletonAttribute"/>. Otherwise null before
    /// <see cref="CreateInstance"/>: whoever may come that early asks <see cref="HasInstance"/>.
    /// </summary>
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

    public static void CreateInstance()
    {
        if (!_instance)
            new SceneNode(typeof(T).Name, SceneNode.Find("Boot")).Add<T>();
    }

    public static void DestroyInstance()
    {
        if (_instance)
            DestroyNow(_instance.SceneNode);
    }

    public virtual void Initialize() { }
    public virtual void Uninitialize() { }

    protected override void OnCreate()
    {
        if (_instance)
        {
            DestroyNow(this);
            return;
        }
        _instance = (T)this;
        Initialize();
    }

    protected override void OnDestroy()
    {
        if (_instance != this)
            return;
        Uninitialize();
        _instance = null;
    }
}
