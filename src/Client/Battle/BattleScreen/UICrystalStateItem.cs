namespace Skirmish.Client;

/// <summary>The state of one charm: its cooldown, and how often its effect is stacked.</summary>
public sealed class UICrystalStateItem : ExplainedIcon
{
    public Image Cd;
    public Label TxtCd;

    /// <summary>The number of stacks. Empty if it is 0.</summary>
    public Label TxtLayer;
    public SceneNode ActiveNode;

    /// <summary>Played when the charm's effect is triggered.</summary>
    public ClipPlayer TriggerPs;

    private Crystal? _crystal;

    protected override (string Name, string Desc) Explanation =>
        (_crystal!.Res!.LocalizedName, _crystal.Res.GetLocalizedDesc(_crystal.Level + 1));

    public void SetCrystal(Crystal? crystal)
    {
        _crystal?.TriggerCallback -= OnTrigger;
        _crystal = crystal;
        SceneNode.SetActive(crystal != null);
        if (crystal?.Res is not { } res)
            return;

        crystal.TriggerCallback += OnTrigger;
        ImgIcon.Sprite = IconSpriteManager.Get(IconSpriteType.RuneIcon, res.ResId);
        TipsName.Color = GlobalConfig.Instance.GetRuneNameColor((int)(Tables.GetRune(res.ResId)?.Quality ?? 0));
        RefreshState(crystal);
    }

    protected override void OnLateUpdate()
    {
        if (_crystal != null)
            RefreshState(_crystal);
    }

    private void RefreshState(Crystal crystal)
    {
        var isCoolingDown = crystal.State == CrystalState.Cooldown;
        Cd.Enabled = isCoolingDown;
        Cd.FillAmount = FixedMath.FixToFloat(crystal.CurRatio);
        TxtCd.Text = isCoolingDown ? crystal.RatioText ?? "" : "";
        TxtLayer.Text = crystal.StateLvl > 0 ? Utility.ToCachedString(crystal.StateLvl) : "";
        ImgIcon.Color = crystal.State == CrystalState.Inactive ? Theme.Faint : Color.White;
        ActiveNode.SetActive(crystal.State == CrystalState.Active);
    }

    private void OnTrigger() => TriggerPs.Replay();
}
