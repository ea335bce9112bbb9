/*
 * Shows one game type with a toggle, remembers its starting state and reports presses to the
 * handler given to Init. UIModePreference reads IsChanged to find what to save, and calls Set to
 * undo a press.
 */
namespace Skirmish.Client;

/// <summary>A game type that the player can exclude.</summary>
public sealed class UIModePreferenceItem : Component
{
    public Toggle Tog;

    /// <summary>Parent of the game type's picture.</summary>
    public SceneNode Picture;
    public Label TxtModeName;

    private Action<UIModePreferenceItem>? _changed;
    private bool _wasUnliked;

    public GameMode Mode { get; private set; }
    /// <summary>
    /// The toggle means liked and the field unliked, so equal values are a change: true and true is
    /// a mode that was excluded and is now on.
    /// </summary>
    public bool IsChanged => Tog.Value == _wasUnliked;

    public void Init(GameMode mode, bool unlike, Action<UIModePreferenceItem> changed)
    {
        (Mode, _wasUnliked) = (mode, unlike);
        TxtModeName.Text = Texts.Get($"GameMode_{(int)mode}");
        ResourceManagerExt.LoadAndInstantiate($"UI/Battle/ModeDesc/UIModeDesc{(int)mode}", Picture);
        Set(!unlike);
        _changed = changed;
    }

    /// <summary>Sets the toggle without calling the change handler.</summary>
    public void Set(bool isLiked)
    {
        // With no handler, OnTogValueChg does nothing during the assignment.
        var changed = _changed;
        _changed = null;
        Tog.Value = isLiked;
        _changed = changed;
    }

    [Control]
    private void OnTogValueChg(bool value) => _changed?.Invoke(this);

    [Control]
    private void OnClickInfo() => UIModeDesc.Show(Mode, camp: 0);
}
