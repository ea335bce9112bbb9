namespace Skirmish.Foundation;

/// <summary>A singleton, accessible through its class.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    private static readonly bool AutoCreate = AutoCreateSingletonAttribute.Check<T>();
    private static T? _instance;

    /// <summary>
    /// Created on first access if the class has the <see cref="AutoCreateSingletonAttribute"/>. Otherwise null until <see
    /// cref="CreateInstance"/> was called, see <see cref="HasInstance"/>.
    /// </summary>
    public static T Instance => _instance ?? (AutoCreate ? CreateInstance() : null!);

    public static bool HasInstance => _instance != null;

    /// <summary>Returns the existing instance, or creates it.</summary>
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
