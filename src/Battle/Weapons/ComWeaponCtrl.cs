namespace Skirmish.Battle;

/// <summary>The weapons of a unit, which one it holds, and the fire button.</summary>
[ResMeta(typeof(ResMetaWeaponCtrl))]
[DynMeta(typeof(DynWeaponCtrlData))]
public partial class ComWeaponCtrl : ComBase, IFrameUpdator
{
    /// <summary>The control, the old and the new weapon.</summary>
    public Action<ComWeaponCtrl, Weapon?, Weapon?>? WeaponChangeCallback;
    public Action<Weapon>? StartOneAttackCallback;

    /// <summary>The weapon, and whether the attack ran its full length.</summary>
    public Action<Weapon, bool>? StopOneAttackCallback;

    /// <summary>Run when this unit's attacks hit.</summary>
    public readonly List<AttackTriger> AtkTriggers = [];

    public List<Weapon> WeaponList { get; } = [];
    public Weapon? DefaultWeapon => WeaponList.Count > 0 ? WeaponList[0] : null;
    public Weapon? CurrentWeapon { get; private set; }

    public bool IsPressed
    {
        get => throw new NotSupportedException("ComWeaponCtrl.IsPressed");
        set => throw new NotSupportedException("ComWeaponCtrl.IsPressed");
    }
    public Vector2d WeaponDir
    {
        get => throw new NotSupportedException("ComWeaponCtrl.WeaponDir");
        set => throw new NotSupportedException("ComWeaponCtrl.WeaponDir");
    }
    public bool TakeCover { get; set; }

    public bool EnableAutoAttack { get; private set; }
    public PoolObjectHandle<ComGameUnit> AutoAtkTarget { get; set; }

    /// <summary>A target that towers and taunts force on the unit.</summary>
    public PoolObjectHandle<ComGameUnit> LockTarget { get; set; }

    /// <summary>False while somebody lets the unit shoot for free.</summary>
    public bool ConsumeClip => throw new NotSupportedException("ComWeaponCtrl.ConsumeClip");

    /// <summary>The target and the search interval are taken in any case.</summary>
    public void SetAutoAttack(bool enable, ComGameUnit? target, int itvlMs) => throw new NotSupportedException("ComWeaponCtrl.SetAutoAttack");

    /// <summary>Answers the id that takes the trigger away again.</summary>
    public uint AddAttackTrigger(Entity owner, AttackTriggerRes res) => throw new NotSupportedException("ComWeaponCtrl.AddAttackTrigger");
    public void RemoveAttackTrigger(uint id) => throw new NotSupportedException("ComWeaponCtrl.RemoveAttackTrigger");

    public void PauseClipConsume() => throw new NotSupportedException("ComWeaponCtrl.PauseClipConsume");
    public void ResumeClipConsume() => throw new NotSupportedException("ComWeaponCtrl.ResumeClipConsume");

    public override void Warmup(object? resMeta, uint skinId) => throw new NotSupportedException("ComWeaponCtrl.Warmup");
    public void UpdateFrame() => throw new NotSupportedException("ComWeaponCtrl.UpdateFrame");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComWeaponCtrl.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComWeaponCtrl.OnUninitialize");
    protected override void OnEnable() => throw new NotSupportedException("ComWeaponCtrl.OnEnable");
    protected override void OnDisable() => throw new NotSupportedException("ComWeaponCtrl.OnDisable");
}
