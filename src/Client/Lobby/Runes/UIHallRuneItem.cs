namespace Skirmish.Client;

/// <summary>A charm, in the drawer or in a pocket; or a pocket without one.</summary>
public sealed class UIHallRuneItem : Component
{
    private const float UnlockTime = 0.4f;

    public Image Icon;
    public SceneNode SelectNode;
    [Optional] public Label? Name;
    [Optional] public Label? Lvl;
    [Optional] public Image? Frame;

    /// <summary>So many of the pieces for the next level are there.</summary>
    [Optional] public Slider? FragSlider;

    /// <summary>It can get better now.</summary>
    [Optional] public SceneNode? LevelupIcon;

    /// <summary>The pocket is locked.</summary>
    [Optional] public SceneNode? Lock;
    [Optional] public Label? TxtLockLv;

    /// <summary>It can be opened before its time.</summary>
    [Optional] public SceneNode? ObjAdv;


    /// <summary>An open pocket with nothing in it.</summary>
    [Optional] public SceneNode? Empty;

    public Handlers<UIHallRuneItem> ClickCallback { get; } = new();

    /// <summary>0 for an empty pocket.</summary>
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

    /// <param name="place">Of the pocket, from 1.</param>
    public void SetLock(uint place)
    {
        var runes = RuneDataMgr.Instance;
        UIUtility.SetActive(Lock, runes.CheckLock(place));
        UIUtility.SetActive(ObjAdv, runes.CheckAdvanceUnlock(place));
        UIUtility.SetActive(Empty, Id == 0 && !runes.CheckLock(place));
        UIUtility.SetText(TxtLockLv, Texts.Get("Common_Lv_1", runes.CheckUnlockLv(place)));
    }

    /// <summary>The pocket was opened just now.</summary>
    public void ShowUnlock()
    {
        if (!Empty)
            return;
        Empty.LocalScale = Vector3.Zero;
        Empty.ScaleTo(1, UnlockTime);
    }

    [Control]
    private void OnClick() => ClickCallback.Raise(this);
}
