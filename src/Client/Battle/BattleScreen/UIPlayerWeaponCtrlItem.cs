namespace Skirmish.Client;

/// <summary>The attack stick, the ammunition, and the button to take cover in a bush.</summary>
public sealed class UIPlayerWeaponCtrlItem : UIPlayerCtrlItem
{
    public SceneNode TakeCoverNode;
    public Image TakeCoverImg;

    /// <summary>The icons for "in cover" and "not in cover".</summary>
    public Sprite[] TakeCoverSprites = [];
    public Label TakeCoverTxt;
    public Joystick AtkStick;
    public SceneNode WeaponClipNode;
    public Image WeaponClipIcon;
    public Sprite[] ClipSprites = [];
    public Label WeaponClipText;

    private Weapon? _curWeapon;
    private (int Left, int Max) _shownClip;
    private WeaponIndicator? _indicator;

    private bool IsAiming => _curWeapon is { IsPressed: true } weapon && (weapon.IsAttacking || weapon.IsAiming);

    public override void HideForGuide()
    {
        WeaponClipNode.SetActive(false);
        TakeCoverNode.SetActive(false);
    }

    [Control]
    public void OnClickTakeCover() => FrameCommandHelper.SendHostCommand<CommandTakeCover>();

    /// <summary>Does nothing while the weapon is reloading, because the command would start it again from the beginning.</summary>
    [Control]
    public void OnClickReloadWeapon()
    {
        if (_curWeapon is { IsReloading: false })
            FrameCommandHelper.SendHostCommand<CommandReloadWeapon>();
    }

    protected override void OnInitializeContext()
    {
        HideForGuide();
        AtkStick.SceneNode.SetActive(false);
    }

    protected override void OnInitializePlayer() => Player!.AtkTypeChangeCallback += OnAtkTypeChange;

    protected override void OnUninitializePlayer() => Player!.AtkTypeChangeCallback -= OnAtkTypeChange;

    protected override void OnInitializeCtrlEntity()
    {
        OnAtkTypeChange(Player!.WeaponAtkType);
        if (CtrlEntity!.WeaponCtrl is not { } weapons)
            return;
        weapons.WeaponChangeCallback += OnWeaponChange;
        SetWeapon(weapons.CurrentWeapon);
    }

    protected override void OnUninitializeCtrlEntity()
    {
        if (CtrlEntity!.WeaponCtrl is { } weapons)
            weapons.WeaponChangeCallback -= OnWeaponChange;
        SetWeapon(null);
    }

    protected override void OnLateUpdate()
    {
        if (_curWeapon == null || Player == null)
            return;
        ShowCover(Player);
        ShowClip(_curWeapon);
        ShowAim(_curWeapon, Player);
    }

    private void OnAtkTypeChange(WeaponAtkType type) =>
        AtkStick.SceneNode.SetActive(type == WeaponAtkType.Mannual && CtrlEntity is { WeaponCtrl: not null });

    private void OnWeaponChange(ComWeaponCtrl weapons, Weapon? previous, Weapon? current) => SetWeapon(current);

    private void SetWeapon(Weapon? weapon)
    {
        if (weapon == _curWeapon)
            return;
        DetachWeapon();
        _curWeapon = weapon;
        _shownClip = (-1, -1);
        if (weapon != null)
            AttachWeapon(weapon);
    }

    private void DetachWeapon()
    {
        if (_indicator)
        {
            _indicator.UpdateWeapon(null, default);
            GameObjectPoolMgr.Recycle(_indicator.SceneNode);
        }
        _indicator = null;
        WeaponClipNode.SetActive(false);
    }

    private void AttachWeapon(Weapon weapon)
    {
        if (!string.IsNullOrEmpty(weapon.IndicatorResPath)
            && GameObjectPoolMgr.Alloc(weapon.IndicatorResPath, GameStuff.DynRoot) is { } node)
        {
            _indicator = node.Get<WeaponIndicator>();
            node.SetActive(IsAiming);
        }

        WeaponClipNode.SetActive(weapon.ItemCountPerClip > 0);
        if (ClipSprites.Length > 0)
            WeaponClipIcon.Sprite = ClipSprites[weapon.BaseWeaponMeta.ClipIconIdx % ClipSprites.Length];
    }

    private void ShowCover(BattlePlayer player)
    {
        var canHide = player.WeaponAtkType == WeaponAtkType.Auto
            && (CtrlEntity!.Transform2D.Grid is { CanHide: true } || CtrlEntity.Abnormity.Check(EntityAbnormityType.Hidden));
        TakeCoverNode.SetActive(canHide);
        if (!canHide)
            return;

        var covered = CtrlEntity!.WeaponCtrl!.TakeCover;
        TakeCoverImg.Sprite = TakeCoverSprites[covered ? 0 : 1];
        TakeCoverTxt.Text = Texts.Get(covered ? "TakeCover_On" : "TakeCover_Off");
    }

    private void ShowClip(Weapon weapon)
    {
        var clip = (weapon.LeftItemCount, weapon.ItemCountPerClip);
        if (weapon.ItemCountPerClip < 1 || clip == _shownClip)
            return;
        _shownClip = clip;
        WeaponClipText.Text = $"{clip.LeftItemCount}/{clip.ItemCountPerClip}";
    }

    private void ShowAim(Weapon weapon, BattlePlayer player)
    {
        if (!_indicator)
            return;
        var isAiming = player.WeaponAtkType == WeaponAtkType.Mannual && IsAiming;
        _indicator.SceneNode.SetActive(isAiming);
        if (isAiming)
            _indicator.UpdateWeapon(weapon, GameStuff.WeaponAxis);
    }
}
