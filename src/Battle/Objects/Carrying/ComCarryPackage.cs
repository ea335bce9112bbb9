namespace Skirmish.Battle;

/// <summary>Holds the one item that a character carries. Items are taken and let go through it alone.</summary>
[RequireCom(typeof(ComPhysics2D), typeof(ComGameUnit))]
public class ComCarryPackage : ComBase
{
    private readonly Action<ComGameUnit, Entity?> _onUnitDeath;
    private PoolObjectHandle<ComCarryItem> _carryItem;

    public ComCarryPackage() => _onUnitDeath = (_, _) => Drop();

    public ComCarryItem? CurItem => _carryItem.Value;
    public uint CurItemResId => CurItem?.Entity.ResID ?? 0;

    /// <summary>When the last item was taken; it stays when that is let go.</summary>
    public int CarryStartTimeMs { get; private set; }

    /// <summary>Takes the item, unless somebody was faster; the one it held falls first.</summary>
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

    /// <summary>Lets the item fall from where it was carried, with a velocity in units a second.</summary>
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
