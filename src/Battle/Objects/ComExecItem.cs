/*
 * Declares a component with a check, an execution and a static search for usable items. These
 * methods and the lifecycle overrides throw NotSupportedException, which leaves Res as the
 * readable member.
 */
namespace Skirmish.Battle;

/// <summary>A thing that a character uses on the spot.</summary>
[ResMeta(typeof(ResExecItem))]
[RequireCom(typeof(ComPhysics2D))]
public partial class ComExecItem : ComBase
{
    /// <summary>
    /// Starts null despite its non-nullable type; set it before reading any of its fields.
    /// </summary>
    public ResExecItem Res { get; private set; } = null!;

    public bool Check(Entity target) => throw new NotSupportedException("ComExecItem.Check");
    public bool Execute(Entity target) => throw new NotSupportedException("ComExecItem.Execute");
    public static ComExecItem? FindNearestItem(Entity ent) => throw new NotSupportedException("ComExecItem.FindNearestItem");

    public override void Warmup(object? resMeta, uint skinId) => throw new NotSupportedException("ComExecItem.Warmup");
    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComExecItem.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComExecItem.OnUninitialize");
}
