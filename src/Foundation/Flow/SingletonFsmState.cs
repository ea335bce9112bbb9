namespace Skirmish.Foundation;

/// <summary>A state with a single instance, accessible through its class. It is not created on access.</summary>
public abstract class SingletonFsmState<T> : FsmState<T> where T : SingletonFsmState<T>, new()
{
    public static T? Instance { get; private set; }

    public static bool HasInstance => Instance != null;
    public static bool IsInstanceActive => Instance is { Active: true };

    public static T CreateInstance()
    {
        if (Instance == null)
        {
            Instance = new T();
            Instance.Initialize();
        }

        return Instance;
    }

    public static void DestroyInstance()
    {
        Instance?.Uninitialize();
        Instance = null;
    }

    public virtual void Initialize() { }
    public virtual void Uninitialize() { }
}
