/*
 * Declares a component with a carry state, its resource data and a callback for state changes.
 * Only the Meta, State and BuffId properties and the callback field can be used without an
 * exception of their own design: the methods, Dropper and IsInvisable throw NotSupportedException.
 */
namespace Skirmish.Battle;

/// <summary>A thing that characters carry about.</summary>
[ResMeta(typeof(ResCarryItem))]
[RequireCom(typeof(ComPhysics2D))]
public partial class ComCarryItem : ComBase, IFrameUpdator
{
    /// <summary>The item, its old and its new state.</summary>
    public new Action<ComCarryItem, CarryItemState, CarryItemState>? StateChangeCallback;

    /// <summary>
    /// Starts null despite its non-nullable type, and only this class can set it.
    /// </summary>
    public ResCarryItem Meta { get; private set; } = null!;
    public CarryItemState State { get; private set; }
    /// <summary>
    /// Reads through Meta on each access, so it throws NullReferenceException while Meta is null.
    /// </summary>
    public uint BuffId => Meta.BuffId;
    /// <summary>
    /// Nullable, so callers have to allow for an item without a dropper.
    /// </summary>
    public Entity? Dropper => throw new NotSupportedException("ComCarryItem.Dropper");
    public bool IsInvisable
    {
        get => throw new NotSupportedException("ComCarryItem.IsInvisable");
        set => throw new NotSupportedException("ComCarryItem.IsInvisable");
    }

    public void Carry(Entity carrier) => throw new NotSupportedException("ComCarryItem.Carry");
    public void Drop(Entity? dropper, long height, Vector2d vel) => throw new NotSupportedException("ComCarryItem.Drop");
    public void ResetState() => throw new NotSupportedException("ComCarryItem.ResetState");
    public bool CheckCanCarry(uint camp) => throw new NotSupportedException("ComCarryItem.CheckCanCarry");

    /// <summary>
    /// Static, with the searching entity passed in; the nullable result makes callers handle
    /// finding nothing.
    /// </summary>
    public static ComCarryItem? FindNearestItem(Entity entity) => throw new NotSupportedException("ComCarryItem.FindNearestItem");
    public static void CarryItem(Entity entity) => throw new NotSupportedException("ComCarryItem.CarryItem");

    public override void Warmup(object? resMeta, uint skinId) => throw new NotSupportedException("ComCarryItem.Warmup");
    public void UpdateFrame() => throw new NotSupportedException("ComCarryItem.UpdateFrame");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComCarryItem.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComCarryItem.OnUninitialize");
    protected override void OnEnable() => throw new NotSupportedException("ComCarryItem.OnEnable");
    protected override void OnDisable() => throw new NotSupportedException("ComCarryItem.OnDisable");
}
