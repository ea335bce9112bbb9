namespace Skirmish.Battle;

/// <summary>An item that characters carry over their heads, drop and throw: a flag, a ball or an artifact.</summary>
[ResMeta(typeof(ResCarryItem))]
[RequireCom(typeof(ComPhysics2D))]
public partial class ComCarryItem : ComBase<ResCarryItem>, IFrameUpdator
{
    /// <summary>Called with the item, its old state and its new state.</summary>
    public new Action<ComCarryItem, CarryItemState, CarryItemState>? StateChangeCallback;

    private readonly Action<SimCollider, CollisionPair> _onCollision;
    private PoolObjectHandle<Entity> _dropper;

    public ComCarryItem() => _onCollision = OnCollision;

    public CarryItemState State { get; private set; }
    public uint BuffId => Meta.BuffId;

    /// <summary>The entity that dropped the item. Only set while it falls.</summary>
    public Entity? Dropper => _dropper.Value;

    /// <summary>The item is invisible while its carrier is.</summary>
    public bool IsInvisable
    {
        get;
        private set
        {
            if (field == value)
                return;

            field = value;
            if (value)
                Entity.Abnormity.Add(EntityAbnormityType.Invisable);
            else
                Entity.Abnormity.Remove(EntityAbnormityType.Invisable);
        }
    }

    /// <summary>Only called by <see cref="ComCarryPackage"/>. Everything else must use that.</summary>
    public void Carry(Entity carrier)
    {
        Entity.DirectOwner = carrier;
        SetState(CarryItemState.Carrying);
    }

    /// <summary>Drops the item from a height, with a velocity in units per second.</summary>
    public void Drop(Entity? dropper, long height, Vector2d vel)
    {
        Entity.Transform2D.HeightPos = height;
        _vel = vel;
        _dropVel = 0;
        _dropper = dropper;
        SetState(CarryItemState.Dropping);
    }

    /// <summary>Takes the item away from its carrier and puts it on the ground.</summary>
    public void ResetState()
    {
        if (State == CarryItemState.Carrying)
            Entity.DirectOwner?.GetComponent<ComCarryPackage>()?.Drop();

        SetState(CarryItemState.Default);
    }

    public bool CheckCanCarry(uint camp) =>
        CheckFlag(camp == Entity.CampId ? CarryItemFlag.SelfCampCarry : CarryItemFlag.EnemyCampCarry);

    /// <summary>The height of the item above the ground while the entity carries it.</summary>
    public long GetCarryHeight(Entity carrier) =>
        carrier.Transform2D.HeightPos + carrier.Transform2D.Height + Meta.CarryHeight;

    public void UpdateFrame()
    {
        switch (State)
        {
            case CarryItemState.Default: OnUpdateDefault(); break;
            case CarryItemState.Carrying: OnUpdateCarry(); break;
            case CarryItemState.Dropping: OnUpdateDrop(); break;
        }
    }

    protected override void Warmup(ResCarryItem meta, uint skinId)
    {
        Warmupper.WarmupBuff(meta.BuffId, skinId);
        Warmupper.WarmupFunction(meta.FnCarry, skinId);
        Warmupper.WarmupFunction(meta.FnDrop, skinId);
        Warmupper.WarmupFunction(meta.FnDropDown, skinId);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        StateChangeCallback = null;
        State = CarryItemState.Default;
        _dropper = null;
        _vel = Vector2d.Zero;
        _dropVel = 0;
        _lastDropFrame = 0;
        Entity.Physics2D!.CollisionEvent += _onCollision;
    }

    protected override void OnUninitialize()
    {
        Entity.Physics2D!.CollisionEvent -= _onCollision;
        SetState(CarryItemState.Default);
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);

    private void SetState(CarryItemState state)
    {
        if (state == State)
            return;

        var old = State;
        LeaveState(state);
        State = state;
        EnterState();
        StateChangeCallback.Raise(this, old, state);
    }

    private void LeaveState(CarryItemState next)
    {
        if (State == CarryItemState.Carrying)
            OnEndCarry();
        if (State != CarryItemState.Dropping)
            return;

        if (next == CarryItemState.Default)
            Exec(Meta.FnDropDown, Dropper);
        OnEndDrop();
    }

    private void EnterState()
    {
        switch (State)
        {
            case CarryItemState.Default: Entity.Transform2D.HeightPos = 0; break;
            case CarryItemState.Carrying: OnStartCarry(); break;
            case CarryItemState.Dropping: OnStartDrop(); break;
        }
    }

    private bool CheckFlag(CarryItemFlag flag) => (Meta.Flag & flag) != 0;

    private void Exec(FunctionRes[] functions, Entity? target) =>
        FunctionManager.ExecFunction(functions, Entity.GameContext, Entity, target);
}
