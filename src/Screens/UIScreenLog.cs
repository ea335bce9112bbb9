namespace Skirmish.Screens;

/// <summary>A window with debug output. After the player has closed it, it does not open again.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Common/UIScreenLog")]
public sealed class UIScreenLog : PrefabSingleton<UIScreenLog>
{
    private const int MaxLine = 500;

    public Label Text;
    public Button BtnClear;
    public Label BtnPauseTxt;

    private readonly Queue<string> _lines = new();
    private bool _dirty = true;

    public static bool Disabled { get; set; }

    /// <summary>If true, new lines are discarded.</summary>
    public bool Paused { get; set; }

    public static void Log(object? obj)
    {
        if (!Disabled)
            Instance.Add(obj?.ToString());
    }

    public void Add(string? txt)
    {
        if (Paused)
            return;
        foreach (var line in (txt ?? "").Split('\n'))
            _lines.Enqueue(line);
        while (_lines.Count >= MaxLine)
            _lines.Dequeue();
        _dirty = true;
    }

    [Control]
    public void Clear()
    {
        _lines.Clear();
        _dirty = true;
    }

    protected override void OnLateUpdate()
    {
        if (!_dirty)
            return;
        _dirty = false;
        Text.Text = string.Join('\n', _lines);
        BtnClear.SceneNode.SetActive(_lines.Count > 0);
    }

    [Control]
    private void OnClickClose()
    {
        Disabled = true;
        DestroyInstance();
    }

    [Control]
    private void OnClickPauseResume()
    {
        Paused = !Paused;
        BtnPauseTxt.Text = Paused ? "▶" : "||";
    }
}
