namespace Skirmish.Screens;

/// <summary>Blocks all input while at least one lock is active, usually while waiting for a reply.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Popup/UIScreenLock")]
public sealed class UIScreenLock : UIMenu<UIScreenLock>
{
    /// <summary>The loading indicator.</summary>
    public SceneNode ObjLoading;

    // Keys are compared by value and type, so a message id and the same number as text are different keys.
    private readonly HashSet<object> _lockKeyTable = [];

    /// <summary>End of each lock in real time.</summary>
    private readonly Dictionary<object, double> _timeOutKeyTable = [];

    /// <param name="timeOut">Seconds of real time after which the lock is removed. 0 for no limit.</param>
    /// <param name="bShow">Shows the loading indicator.</param>
    public static void Add(object? key, float timeOut = 0, bool bShow = true)
    {
        if (key == null)
            return;

        Instance.ObjLoading.SetActive(bShow);
        if (timeOut > 0)
            Instance._timeOutKeyTable[key] = Clock.RealTime + timeOut;
        else
            Instance._lockKeyTable.Add(key);
    }

    public static void Remove(object? key)
    {
        if (key == null || !HasInstance)
            return;

        Instance._lockKeyTable.Remove(key);
        Instance._timeOutKeyTable.Remove(key);
        Instance.CloseIfFree();
    }

    public static bool Check(object? key) =>
        key != null && HasInstance && (Instance._lockKeyTable.Contains(key) || Instance._timeOutKeyTable.ContainsKey(key));

    public static void Reset() => DestroyInstance();

    protected override void OnLateUpdate()
    {
        if (_timeOutKeyTable.Count == 0)
            return;

        var now = Clock.RealTime;
        foreach (var (key, end) in _timeOutKeyTable)
        {
            // Removing entries during an enumeration is allowed for dictionaries.
            if (end <= now)
                _timeOutKeyTable.Remove(key);
        }
        CloseIfFree();
    }

    private void CloseIfFree()
    {
        if (_lockKeyTable.Count == 0 && _timeOutKeyTable.Count == 0)
            Close();
    }
}
