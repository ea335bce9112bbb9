namespace Skirmish.Client;

/// <summary>A charm in the list, or a pocket (slot) with or without a charm.</summary>
public sealed class UIHallRuneItem : Component
{
    private const float UnlockSeconds = 0.4f;

    public Image Icon;
    public SceneNode SelectNode;
    [Optional] public Label? Name;
    [Optional] public Label? Lvl;
    [Optional] public Image? Frame;

    /// <summary>The progress of pieces towards the next level.</summary>
    [Optional] public Slider? FragSlider;

    /// <summary>Shown if there are enough pieces for an upgrade.</summary>
    [Optional] public SceneNode? LevelupIcon;

    /// <summary>Shown on a locked pocket.</summary>
    [Optional] public SceneNode? Lock;
    [Optional] public Label? TxtLockLv;

    /// <summary>Shown if the pocket can be unlocked early, for a price.</summary>
    [Optional] public SceneNode? ObjAdv;


    /// <summary>Shown in an unlocked pocket without a charm.</summary>
    [Optional] public SceneNode? Empty;

    public Handlers<UIHallRuneItem> ClickCallback { get; } = new();

    /// <summary>Id of the charm. 0 for an empty pocket.</summary>
    public uint Id { get; private set; }

    public void InitData(RuneData? rune, bool selected)
    {
        Id = rune?.ID ?? 0;
        Icon.SceneNode.SetActive(rune != null);
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.RuneIcon, Id);
        Icon.SceneNode.GetOrAdd<UIRuneItemDrag>().Rune = Id;
        SelectNode.SetActive(selected);
        UIUtility.SetText(Name, rune?.Name ?? "");
        UIUtility.SetText(Lvl, rune == null ? "" : $"{rune.Lv}");
        UIUtility.SetActive(LevelupIcon, rune is { HasEnoughChipToUpgrade: true });
        UIUtility.SetActive(FragSlider, rune?.Upgrade != null);
        if (FragSlider && rune?.Upgrade is { } next)
            FragSlider.Value = (float)rune.ChipCount / next.PieceCount;
        if (Frame && rune != null)
            Rarity.Of(rune.Quality).Frame(Frame);
    }

    /// <param name="slot">Slot number, starting at 1.</param>
    public void SetLock(uint slot)
    {
        var runes = RuneDataMgr.Instance;
        UIUtility.SetActive(Lock, runes.CheckLock(slot));
        UIUtility.SetActive(ObjAdv, runes.CheckAdvanceUnlock(slot));
        UIUtility.SetActive(Empty, Id == 0 && !runes.CheckLock(slot));
        UIUtility.SetText(TxtLockLv, Texts.Get("Common_Lv_1", runes.CheckUnlockLv(slot)));
    }

    /// <summary>Animates a newly unlocked pocket.</summary>
    public void ShowUnlock()
    {
        if (!Empty)
            return;
        Empty.LocalScale = Vector3.Zero;
        Empty.ScaleTo(1, UnlockSeconds);
    }

    [Control]
    private void OnClick() => ClickCallback.Raise(this);
}
