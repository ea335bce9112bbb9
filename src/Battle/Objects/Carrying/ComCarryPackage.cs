namespace Skirmish.Battle;

/// <summary>Holds the item that a character carries. All items must be picked up and dropped through this component.</summary>
[RequireCom(typeof(ComPhysics2D), typeof(ComGameUnit))]
public class ComCarryPackage : ComBase
{
    private readonly Action<ComGameUnit, Entity?> _onUnitDeath;
    private PoolObjectHandle<ComCarryItem> _carryItem;

    public ComCarryPackage() => _onUnitDeath = (_, _) => Drop();

    public ComCarryItem? CurItem => _carryItem.Value;
    public uint CurItemResId => CurItem?.Entity.ResID ?? 0;

    /// <summary>The time at which the last item was picked up. Kept after it was dropped.</summary>
    public int CarryStartTimeMs { get; private set; }

    /// <summary>Picks up the item and drops the current one. Does nothing if another character already carries the item.</summary>
    public void Carry(ComCarryItem item)
    {
        if (item.State == CarryItemState.Carrying)
            return;

        Drop();
        _carryItem = item;
        CarryStartTimeMs = (int)FrameSynchr.CurrentTimeMs;
        item.Carry(Entity);
    }

    public void Drop() => Drop(Vector2d.Zero);

    /// <summary>Drops the item from its carrying height, with a velocity in units per second.</summary>
    public void Drop(Vector2d vel)
    {
        if (CurItem is not { } item)
            return;

        item.Drop(Entity, item.GetCarryHeight(Entity), vel);
        _carryItem = null;
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        _carryItem = null;
        CarryStartTimeMs = 0;
    }

    protected override void OnUninitialize() => Drop();

    protected override void OnEnable() => Entity.Unit!.DeathCallback += _onUnitDeath;

    protected override void OnDisable()
    {
        Drop();
        Entity.Unit!.DeathCallback -= _onUnitDeath;
    }
}
