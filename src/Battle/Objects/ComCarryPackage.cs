/*
 * Declares a component that exposes the carried item, its resource id and a start time. CurItem,
 * Carry and the lifecycle overrides throw NotSupportedException, as do both Drop overloads.
 */
namespace Skirmish.Battle;

/// <summary>Holds the one item that a character carries.</summary>
[RequireCom(typeof(ComPhysics2D), typeof(ComGameUnit))]
public partial class ComCarryPackage : ComBase
{
    public ComCarryItem? CurItem => throw new NotSupportedException("ComCarryPackage.CurItem");
    /// <summary>
    /// Falls back to 0 only for a null CurItem; an exception from the CurItem getter passes
    /// straight through.
    /// </summary>
    public uint CurItemResId => CurItem?.Entity.ResID ?? 0;
    public int CarryStartTimeMs { get; private set; }

    public void Carry(ComCarryItem item) => throw new NotSupportedException("ComCarryPackage.Carry");
    /// <summary>
    /// Forwards to the other overload with zero velocity, so both share one path and one outcome.
    /// </summary>
    public void Drop() => Drop(Vector2d.Zero);
    public void Drop(Vector2d vel) => throw new NotSupportedException("ComCarryPackage.Drop");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComCarryPackage.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComCarryPackage.OnUninitialize");
    protected override void OnEnable() => throw new NotSupportedException("ComCarryPackage.OnEnable");
    protected override void OnDisable() => throw new NotSupportedException("ComCarryPackage.OnDisable");
}
