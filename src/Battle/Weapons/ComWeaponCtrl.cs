namespace Skirmish.Battle;

/// <summary>Manages the weapons of a unit, the selected one and the state of the fire button.</summary>
[ResMeta(typeof(ResMetaWeaponCtrl))]
[DynMeta(typeof(DynWeaponCtrlData))]
public partial class ComWeaponCtrl : ComBase<ResMetaWeaponCtrl>, IFrameUpdator
{
    /// <summary>Called with this component, the old weapon and the new one.</summary>
    public Action<ComWeaponCtrl, Weapon?, Weapon?>? WeaponChangeCallback;
    public Action<Weapon>? StartOneAttackCallback;

    /// <summary>Called with the weapon, and whether the attack was completed.</summary>
    public Action<Weapon, bool>? StopOneAttackCallback;

    /// <summary>Additional effects that run when an attack of this unit hits.</summary>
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
                ApplyInput();
        }
    }

    /// <summary>The direction in which the player or the AI aims.</summary>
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

    /// <summary>While the unit is hidden, it does not attack units that cannot see it. Ends when the unit is no longer hidden.</summary>
    public bool TakeCover { get; set; }

    /// <summary>If set, the weapons only attack this unit. Set by taunts and by the AI of towers.</summary>
    public PoolObjectHandle<ComGameUnit> LockTarget { get; set; }

    /// <summary>False while an effect lets the unit fire without using ammunition. "Clip" is the magazine of a weapon here.</summary>
    public bool ConsumeClip => _pauseConsumeCnt < 1;

    /// <summary>Returns the id for <see cref="RemoveAttackTrigger"/>.</summary>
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

        Unequip(CurrentWeapon);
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

    private void ApplyInput()
    {
        if (CurrentWeapon == null)
            return;

        CurrentWeapon.Axis = _weaponDir;
        CurrentWeapon.IsPressed = _isPressed;
    }
}
