namespace Skirmish.Battle;

/// <summary>The weapons of a unit, which one it holds, and the fire button.</summary>
[ResMeta(typeof(ResMetaWeaponCtrl))]
[DynMeta(typeof(DynWeaponCtrlData))]
public partial class ComWeaponCtrl : ComBase<ResMetaWeaponCtrl>, IFrameUpdator
{
    /// <summary>The control, the old and the new weapon.</summary>
    public Action<ComWeaponCtrl, Weapon?, Weapon?>? WeaponChangeCallback;
    public Action<Weapon>? StartOneAttackCallback;

    /// <summary>The weapon, and whether the attack ran its full length.</summary>
    public Action<Weapon, bool>? StopOneAttackCallback;

    /// <summary>Run when this unit's attacks hit.</summary>
    public readonly List<AttackTriger> AtkTriggers = new(InitialCapacity.Small);

    private readonly Action<ComGameUnit> _onRevive;
    private bool _isPressed;
    private Vector2d _weaponDir;
    private int _pauseConsumeCnt;
    private ListCursor _updates;

    public ComWeaponCtrl() => _onRevive = _ => OnRevive();

    public bool IsPressed
    {
        get => _isPressed;
        set
        {
            if (_isPressed == value)
                return;

            _isPressed = value;
            if (!EnableAutoAttack)
                PassInput();
        }
    }

    /// <summary>Where the player or the unit's AI aims.</summary>
    public Vector2d WeaponDir
    {
        get => _weaponDir;
        set
        {
            _weaponDir = value;
            if (!EnableAutoAttack && CurrentWeapon != null)
                CurrentWeapon.Axis = value;
        }
    }

    public bool TakeCover { get; set; }

    /// <summary>A target that towers and taunts force on the unit.</summary>
    public PoolObjectHandle<ComGameUnit> LockTarget { get; set; }

    /// <summary>False while somebody lets the unit shoot for free.</summary>
    public bool ConsumeClip => _pauseConsumeCnt < 1;

    /// <summary>Answers the id that takes the trigger away again.</summary>
    public uint AddAttackTrigger(Entity? owner, AttackTriggerRes res)
    {
        var id = Entity.GameContext.NextFreeId;
        AtkTriggers.Add(new AttackTriger { Id = id, Owner = owner, Res = res });
        return id;
    }

    public void RemoveAttackTrigger(uint id)
    {
        for (var i = 0; i < AtkTriggers.Count; i++)
        {
            if (AtkTriggers[i].Id != id)
                continue;

            AtkTriggers.RemoveAt(i);
            return;
        }
    }

    public void PauseClipConsume() => _pauseConsumeCnt++;
    public void ResumeClipConsume() => _pauseConsumeCnt--;

    public void UpdateFrame()
    {
        if (TakeCover && !IsHidden())
            TakeCover = false;

        for (_updates = default; _updates.Next(WeaponList) is { } weapon;)
            weapon.UpdateFrame();

        DestroyRemovedWeapons();
        if (EnableAutoAttack && CurrentWeapon != null)
            UpdateAutoAttack(CurrentWeapon);
    }

    protected override void Warmup(ResMetaWeaponCtrl meta, uint skinId)
    {
        foreach (var id in meta.WeaponList)
            Warmupper.WarmupEquip(id, skinId);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        Entity.WeaponCtrl = this;
        Reset();
        foreach (var id in Meta.WeaponList)
            AddWeapon(id);

        if (createInfo.GetMeta<DynWeaponCtrlData>() is { } data)
        {
            _weaponDir = data.WeaponDir;
            _isPressed = data.IsUsing;
        }

        RefreshWeaponSelection();
        Entity.Unit?.ReviveCallback += _onRevive;
    }

    protected override void OnUninitialize()
    {
        Entity.Unit?.ReviveCallback -= _onRevive;

        LayDown(CurrentWeapon);
        CurrentWeapon = null;
        _replacements.Clear();
        foreach (var weapon in WeaponList)
            Discard(weapon);

        WeaponList.Clear();
        DestroyRemovedWeapons();
        Entity.WeaponCtrl = null;
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);
    protected override void OnDisable() => IsPressed = false;

    private void Reset()
    {
        WeaponList.Clear();
        _replacements.Clear();
        AtkTriggers.Clear();
        CurrentWeapon = null;
        _isPressed = false;
        TakeCover = false;
        _weaponDir = Vector2d.Zero;
        WeaponChangeCallback = null;
        StartOneAttackCallback = null;
        StopOneAttackCallback = null;
        LockTarget = default;
        _pauseConsumeCnt = 0;
        ResetAutoAttack();
    }

    private void OnRevive()
    {
        CurrentWeapon?.IsPressed = false;

        ResetWeapon();
    }

    private bool IsHidden() =>
        Entity.Transform2D.Grid?.HiddenLayer != null || Entity.Abnormity.Check(EntityAbnormityType.Hidden);

    private void PassInput()
    {
        if (CurrentWeapon == null)
            return;

        CurrentWeapon.Axis = _weaponDir;
        CurrentWeapon.IsPressed = _isPressed;
    }
}
