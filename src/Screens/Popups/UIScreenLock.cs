namespace Skirmish.Screens;

/// <summary>Keeps the player from touching anything while a key is held: mostly while a reply is awaited.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Popup/UIScreenLock")]
public sealed class UIScreenLock : UIMenu<UIScreenLock>
{
    /// <summary>Tells that something is going on.</summary>
    public SceneNode ObjLoading;

    // Keys are compared by value, so a message's number is another key than the same number as a text.
    private readonly HashSet<object> _lockKeyTable = [];

    /// <summary>When they expire, in real time.</summary>
    private readonly Dictionary<object, double> _timeOutKeyTable = [];

    /// <param name="timeOut">Seconds of real time; 0: until it is removed.</param>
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
            // Removing does not disturb the walk.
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
