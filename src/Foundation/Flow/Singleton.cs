namespace Skirmish.Foundation;

/// <summary>A class of which there is one object at most, reached through the class.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    private static readonly bool AutoCreate = AutoCreateSingletonAttribute.Check<T>();
    private static T? _instance;

    /// <summary>
    /// Made on first use if the class carries <see cref="AutoCreateSingletonAttribute"/>. Otherwise null before
    /// <see cref="CreateInstance"/>: whoever may come that early asks <see cref="HasInstance"/>.
    /// </summary>
    public static T Instance => _instance ?? (AutoCreate ? CreateInstance() : null!);

    public static bool HasInstance => _instance != null;

    /// <summary>Answers the one there is, or makes it.</summary>
    public static T CreateInstance()
    {
        if (_instance == null)
        {
            _instance = new T();
            _instance.Initialize();
        }

        return _instance;
    }

    public static void DestroyInstance()
    {
        _instance?.Uninitialize();
        _instance = null;
    }

    public virtual void Initialize() { }
    public virtual void Uninitialize() { }

    public static implicit operator bool(Singleton<T>? singleton) => singleton != null;
}
