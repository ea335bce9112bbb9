namespace Skirmish.Battle;

/// <summary>Something that a unit can hold. To add a type, derive a class and declare its record type with <c>[ResMeta]</c>.</summary>
[TypeRegister(typeof(Equipment), ignoreThisType: true)]
public abstract class Equipment : IFrameUpdator, IInitializable<Entity, EquipmentRes>
{
    public Entity Entity { get; private set; } = null!;
    public IFrameSynchr FrameSynchr { get; private set; } = null!;
    public EquipmentRes Res { get; private set; } = null!;
    public uint ResId => Res?.ResId ?? 0;

    private bool _isEquipped;
    private bool _isPressed;

    /// <summary>True if this is the equipment that its owner currently uses.</summary>
    public bool IsEquipped
    {
        get => _isEquipped;
        set
        {
            if (_isEquipped == value)
                return;

            _isEquipped = value;
            if (value)
                OnEquip();
            else
                OnUnequip();
        }
    }

    public bool IsPressed
    {
        get => _isPressed;
        set
        {
            if (_isPressed == value)
                return;

            _isPressed = value;
            if (value)
                OnPress();
            else
                OnRelease();
        }
    }

    /// <summary>The aim, as a direction or an offset. Zero if there is none.</summary>
    public Vector2d Axis { get; set; }

    public virtual void Initialize(Entity p1, EquipmentRes p2)
    {
        Entity = p1;
        FrameSynchr = p1.GameContext.FrameSynchr;
        Res = p2;
        _isEquipped = false;
        _isPressed = false;
        Axis = Vector2d.Zero;
        OnInitialize();
    }

    public virtual void Uninitialize()
    {
        IsEquipped = false;
        OnUninitialize();
        Res = null!;
        Entity = null!;
        FrameSynchr = null!;
    }

    /// <summary>Loads what the record will need. Called on an instance that does not belong to an entity.</summary>
    public virtual void Warmup(object? resMeta, uint skinId)
    {
    }

    /// <summary>Called when the owner was revived.</summary>
    public virtual void Refresh()
    {
    }

    /// <summary>Called once per frame, even if the equipment is not in use.</summary>
    public virtual void UpdateFrame()
    {
    }

    public virtual void ProcessInput(EquipmentInput input)
    {
    }

    protected virtual void OnInitialize()
    {
    }

    protected virtual void OnUninitialize()
    {
    }

    protected virtual void OnEquip()
    {
    }

    protected virtual void OnUnequip() => IsPressed = false;

    protected virtual void OnPress()
    {
    }

    protected virtual void OnRelease()
    {
    }

    protected virtual void OnActive()
    {
    }

    protected virtual void OnDeactive()
    {
    }
}
