/*
 * Creates one entity at the position aimed at. OnInitialize takes the cast distance from the
 * record and the cast radius from the physics radius of the entity. ProcessInput turns the input
 * away while the group is full, and Act makes room for one entity and creates it.
 */
namespace Skirmish.Battle;

/// <summary>Sets an entity where the player aims.</summary>
[ResMeta(typeof(SkillCreateEntityAtPosMeta))]
public sealed class SkillCreateEntityAtPos : SkillCreateEntity
{
    public override CastType CastType => CastType.Pos;

    protected override int TimeMs => Meta.TimeMs;
    protected override int DelayMs => Meta.DelayMs;
    protected override uint EntityResId => Meta.EntityResId;
    private SkillCreateEntityAtPosMeta Meta => (SkillCreateEntityAtPosMeta)Res.Meta!;
    private bool IsFull => !Meta.DestroyOldWhenFull && EntityGroup.ValidEntityCount >= Meta.MaxCount;

    public override SkillInputResult ProcessInput(SkillInput input)
    {
        // Readiness and permission are checked before the limit, so a forbidden skill reports
        // Forbid even when the group is full.
        if (!ReadyForUse)
            return SkillInputResult.Invalid;

        if (!CanUse)
            return SkillInputResult.Forbid;

        return IsFull ? SkillInputResult.Invalid : base.ProcessInput(input);
    }

    public override void WarmupSkillRes(SkillRes res, uint skinId)
    {
        base.WarmupSkillRes(res, skinId);
        Warmupper.WarmupEntity(((SkillCreateEntityAtPosMeta)res.Meta!).EntityResId, skinId);
    }

    protected override void OnInitialize()
    {
        AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.Radius);
        AttrModifies[(int)SkillAttrType.CastRadius].SetBaseVal(ComPhysics2D.GetPhysicsRadius(EntityResId));
    }

    protected override void Act()
    {
        // Does nothing unless old entities may be destroyed; otherwise the limit is kept by
        // ProcessInput alone.
        MakeRoom(Meta.MaxCount, 1, Meta.DestroyOldWhenFull);
        Create(TargetPos);
    }
}

public class SkillCreateEntityAtPosMeta
{
    [ResId(typeof(EntityRes))] public uint EntityResId;
    public int MaxCount;
    public bool DestroyOldWhenFull = true;
    /// <summary>
    /// Becomes the base cast distance; it does not set the size of the entity.
    /// </summary>
    public long Radius = 1_000_000;
    public int DelayMs;
    public int TimeMs;
}
