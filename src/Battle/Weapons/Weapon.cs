namespace Skirmish.Battle;

/// <summary>Base class of weapons, with aiming, bursts of attacks and a magazine. Subclasses define the targets and the hits.</summary>
public abstract partial class Weapon : Equipment
{
    protected Weapon()
    {
        _nearestFilter = SelectNearestTargetPriorityFilter;
        _anyFilter = SelectNearestTargetFilter;
    }

    public WeaponMeta BaseWeaponMeta { get; private set; } = null!;

    /// <summary>The weapon that has replaced this one.</summary>
    public Weapon? Successor { private get; set; }

    /// <summary>
    /// The weapon that has finally replaced this one, or this one itself. Use it to return a weapon that was selected temporarily.
    /// </summary>
    public Weapon Latest => Successor?.Latest ?? this;
    public int AnimIdx => BaseWeaponMeta.AnimIdx;
    public WeaponCtrlMode CtrlMode => BaseWeaponMeta.CtrlMode;
    public WeaponAimMode AimMode => BaseWeaponMeta.AimMode;

    /// <summary>The indicator of the current attack in the combo. Attacks without an entry use the last one.</summary>
    public string? IndicatorResPath
    {
        get
        {
            var paths = BaseWeaponMeta.IndicatorRes;
            return paths.Length == 0 ? null : paths[Math.Min(paths.Length - 1, CurrentTrickIndex)];
        }
    }

    public abstract WeaponCastType CastType { get; }
    public abstract long CastDistance { get; }
    public virtual long CastRadius => 0;
    public virtual int CastCount => AttrModifies[(int)WeaponAttrType.CastCount].IntValue;
    public virtual long CastWidth => 0;
    public virtual long CastAngle => AttrModifies[(int)WeaponAttrType.CastAngle].Value;
    public virtual long CastHeight => 0;
    public virtual long AtkSpeed => FixedMath.One;
    public virtual long AtkPoint => AttrModifies[(int)WeaponAttrType.AtkPoint].Value;
    public virtual Vector2d AtkPos => Entity.Transform2D.Pos;

    /// <summary>The input controls the distance as well as the direction.</summary>
    public virtual bool CtrlAtkDistance => false;

    /// <summary>Indexed by <see cref="WeaponAttrType"/>. Subclasses set the base values in <see cref="InitAttr"/>.</summary>
    protected WeaponAttrModify[] AttrModifies { get; } =
        [.. Enumerable.Range(0, (int)WeaponAttrType.Count).Select(_ => new WeaponAttrModify())];

    /// <summary>The component that manages the weapon.</summary>
    protected ComWeaponCtrl Ctrl => Entity.WeaponCtrl!;

    public void ChangeAttr(WeaponAttrType attrType, WeaponAttrModifyType param, long chgVal, bool inv) =>
        AttrModifies[(int)attrType].ChangeValue(param, chgVal, inv);

    public override void Warmup(object? resMeta, uint skinId)
    {
        foreach (var path in ((WeaponMeta)resMeta!).IndicatorRes)
            Warmupper.WarmupArtRes(path, skinId, 1);
    }

    public override void Refresh()
    {
        StopAttack();
        StopAim();
        _atkLeftCnt = 0;
        FillClip();
    }

    public override void UpdateFrame()
    {
        if (!IsEquipped)
            return;

        UpdateReload();
        if (IsAiming)
            UpdateAim();

        if (IsAttacking)
            UpdateAttack();
        else if (WantsToAttack())
            StartAttack(true);
    }

    protected override void OnInitialize()
    {
        BaseWeaponMeta = (WeaponMeta)Res.Meta!;
        InitAttr();
        FillClip();
        CurrentTrickIndex = 0;
        _atkStartTimeMs = 0;
        _atkLeftCnt = 0;
        _curAtkNeedTimeMs = 0;
        _atkStartFrame = 0;
        IsAiming = false;
        IsAttacking = false;
        CurrentTarget = null;
    }

    protected override void OnUnequip()
    {
        base.OnUnequip();
        StopAttack();
        StopAim();
    }

    protected override void OnPress()
    {
        if (CtrlMode == WeaponCtrlMode.Release)
            StartAim();
        else if (CtrlMode == WeaponCtrlMode.Hold)
            StartAttack(true);
    }

    protected override void OnRelease()
    {
        if (CtrlMode != WeaponCtrlMode.Release)
        {
            Axis = Vector2d.Zero;
            return;
        }

        StopAim();
        StartAttack(false);
    }

    /// <summary>Sets the base values of the attributes.</summary>
    protected virtual void InitAttr()
    {
        foreach (var modify in AttrModifies)
            modify.Reset();

        AttrModifies[(int)WeaponAttrType.ClipCount].SetBaseVal(BaseWeaponMeta.ClipItemCount);
    }

    private bool WantsToAttack()
    {
        if (IsReloading || CtrlMode == WeaponCtrlMode.Release)
            return false;

        if (ForcedTarget is { } forced)
            return IsInRange(forced);

        return CtrlMode == WeaponCtrlMode.Hold ? IsPressed : CanFindTarget;
    }
}
