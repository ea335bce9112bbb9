namespace Skirmish.Client;

/// <summary>A mode, and whether the player wants to be sent to it.</summary>
public sealed class UIModePreferenceItem : Component
{
    public Toggle Tog;
    public Label TxtModeName;

    private Action<UIModePreferenceItem>? _changed;
    private bool _wasUnliked;

    public GameMode Mode { get; private set; }
    public bool IsChanged => Tog.Value == _wasUnliked;

    public void Init(GameMode mode, bool unlike, Action<UIModePreferenceItem> changed)
    {
        Mode = mode;
        _wasUnliked = unlike;
        _changed = null;
        TxtModeName.Text = Texts.Get($"GameMode_{(int)mode}");
        Tog.Value = !unlike;
        _changed = changed;
    }

    [Control]
    private void OnTogValueChg(bool value) => _changed?.Invoke(this);

    [Control]
    private void OnClickInfo() => UIModeDesc.Show(Mode, camp: 0);
}
