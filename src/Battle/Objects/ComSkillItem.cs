/*
 * Declares a component that exposes a skill's id and resource, and static entry points for
 * finding, picking and dropping such items. Those methods and the lifecycle overrides throw
 * NotSupportedException.
 */
namespace Skirmish.Battle;

/// <summary>A skill that lies on the ground.</summary>
[ResMeta(typeof(ResSkillItem))]
[DynMeta(typeof(SkillItemDynMeta))]
[RequireCom(typeof(ComPhysics2D))]
public partial class ComSkillItem : ComBase
{
    public uint SkillId { get; private set; }
    /// <summary>
    /// Null until set, and stored apart from SkillId, so whoever changes one must keep the other in
    /// step.
    /// </summary>
    public SkillRes? SkillRes { get; private set; }
    /// <summary>
    /// Without a SkillRes the comparison is between null and Ultimate, which gives false rather
    /// than an exception.
    /// </summary>
    public bool IsUltimate => SkillRes?.St == SkillType.Ultimate;

    public void PickBy(Entity ent, int slotIdx) => throw new NotSupportedException("ComSkillItem.PickBy");

    public static void PickSkillItem(Entity ent, int slotIdx) => throw new NotSupportedException("ComSkillItem.PickSkillItem");
    public static ComSkillItem? FindNearestSkillItem(Entity ent) => throw new NotSupportedException("ComSkillItem.FindNearestSkillItem");
    public static void Drop(GameContext ctx, uint resId, Vector2d pos, long radius, uint skillId) => throw new NotSupportedException("ComSkillItem.Drop");

    public override void Warmup(object? resMeta, uint skinId) => throw new NotSupportedException("ComSkillItem.Warmup");
    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComSkillItem.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComSkillItem.OnUninitialize");
}
