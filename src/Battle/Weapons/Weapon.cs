namespace Skirmish.Battle;

/// <summary>A weapon: aims, attacks in bursts, empties its magazine. The kinds decide whom and how it hits.</summary>
public abstract partial class Weapon : Equipment
{
    public WeaponMeta BaseWeaponMeta { get; private set; } = null!;
    public int AnimIdx => BaseWeaponMeta.AnimIdx;
    public WeaponCtrlMode CtrlMode => BaseWeaponMeta.CtrlMode;
    public WeaponAimMode AimMode => BaseWeaponMeta.AimMode;
    public string? IndicatorResPath => throw new NotSupportedException("Weapon.IndicatorResPath");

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

    /// <summary>The input sets the distance too, not only the direction.</summary>
    public virtual bool CtrlAtkDistance => false;

    /// <summary>One for each <see cref="WeaponAttrType"/>; the kinds seed them in <see cref="InitAttr"/>.</summary>
    protected WeaponAttrModify[] AttrModifies { get; } = [new(), new(), new(), new()];

    public void ChangeAttr(WeaponAttrType attrType, WeaponAttrModifyType param, long chgVal, bool inv) =>
        AttrModifies[(int)attrType].ChangeValue(param, chgVal, inv);

    public override void Warmup(object? resMeta, uint skinId) => throw new NotSupportedException("Weapon.Warmup");
    public override void Refresh() => throw new NotSupportedException("Weapon.Refresh");
    public override void UpdateFrame() => throw new NotSupportedException("Weapon.UpdateFrame");

    protected override void OnInitialize() => throw new NotSupportedException("Weapon.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("Weapon.OnUninitialize");
    protected override void OnUnequip() => throw new NotSupportedException("Weapon.OnUnequip");
    protected override void OnPress() => throw new NotSupportedException("Weapon.OnPress");
    protected override void OnRelease() => throw new NotSupportedException("Weapon.OnRelease");
    protected virtual void InitAttr() => throw new NotSupportedException("Weapon.InitAttr");
}
