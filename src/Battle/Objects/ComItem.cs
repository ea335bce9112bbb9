/*
 * Declares a component that needs ComPhysics2D and takes its settings from ResItem. Its warmup,
 * initialization and uninitialization overrides all throw NotSupportedException, without touching
 * their arguments.
 */
namespace Skirmish.Battle;

/// <summary>A thing that works on whoever touches it.</summary>
[ResMeta(typeof(ResItem))]
[RequireCom(typeof(ComPhysics2D))]
public partial class ComItem : ComBase
{
    public override void Warmup(object? resMeta, uint skinId) => throw new NotSupportedException("ComItem.Warmup");
    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComItem.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComItem.OnUninitialize");
}
