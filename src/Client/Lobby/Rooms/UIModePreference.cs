/*
 * Shows a toggle for each normal game mode, where on means liked, and sends the changed ones
 * together when the popup is hidden. OnSelectChg checks each press against the unlock and the
 * limit and undoes it if either forbids it.
 */
namespace Skirmish.Client;

/// <summary>Lets the player exclude game types from matchmaking. Changes are saved when the popup closes.</summary>
[ResourceConfig("UI/Hall/UIModePreference")]
public sealed class UIModePreference : UIMenu<UIModePreference>
{
    // Maximum number of excluded game types.
    private const int MaxExcluded = 1;

    public RowList Items;

    private readonly List<UIModePreferenceItem> _itemList = [];

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    protected override void Initialize()
    {
        Items.Fill(GlobalConfig.Instance.NormalModes, (UIModePreferenceItem item, GameMode mode) =>
        {
            item.Init(mode, Self.PlayerInfo.IsUnlikeMode((int)mode), OnSelectChg);
            _itemList.Add(item);
        });
    }

    protected override void OnInvisable()
    {
        // True means excluded: switching mode 3 off sends 3 with true.
        var changes = _itemList.Where(item => item.IsChanged).ToDictionary(item => (int)item.Mode, item => !item.Tog.Value);
        if (changes.Count > 0)
            Self.ReqSetModePreference(changes);
    }

    /// <summary>
    /// The toggle has already changed here, so the count includes this press: with one mode off,
    /// switching off a second gives 2 &gt; 1 and is undone.
    /// </summary>
    private void OnSelectChg(UIModePreferenceItem item)
    {
        if (!UnlockManager.Instance.CheckUnlocked(UnlockFunction.ModePreference))
            UIPopupTips.Show(UnlockManager.Instance.GetUnlockText(UnlockFunction.ModePreference));
        else if (_itemList.Count(other => !other.Tog.Value) > MaxExcluded)
            UIPopupTips.ShowLocalized("MP_MaxOne");
        else
            return;
        item.Set(!item.Tog.Value);
    }
}
