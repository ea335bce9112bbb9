/*
 * Creates entities at random spots between two radii around the caster. Act first makes room in
 * the entity group and then counts how many fit; the order matters, because the count depends on
 * how many valid entities the group still has.
 */
namespace Skirmish.Battle;

/// <summary>Sets out entities in a ring around the caster.</summary>
[ResMeta(typeof(SkillCreateEntityAroundMeta))]
public sealed class SkillCreateEntityAround : SkillCreateEntity
{
    public override CastType CastType => CastType.Self;
    public override CampTypeMask CampType => CampTypeMask.EnemyCamp;

    protected override int TimeMs => Meta.TimeMs;
    protected override int DelayMs => Meta.DelayMs;
    protected override uint EntityResId => Meta.EntityResId;
    protected override bool IsInterrupted => !Entity.Abnormity.CheckCanSkill();
    private SkillCreateEntityAroundMeta Meta => (SkillCreateEntityAroundMeta)Res.Meta!;

    public override void WarmupSkillRes(SkillRes res, uint skinId)
    {
        base.WarmupSkillRes(res, skinId);
        Warmupper.WarmupEntity(((SkillCreateEntityAroundMeta)res.Meta!).EntityResId, skinId);
    }

    protected override void Act()
    {
        MakeRoom(Meta.MaxCount, Meta.EachCount, Meta.DestroyOldWhenFull);
        var count = CountThatFits(Meta.MaxCount, Meta.EachCount);
        // With MaxCount 5, 4 entities present and no removal of old ones, an EachCount of 3 gives
        // 1. A count of 0 or less creates nothing.
        for (var i = 0; i < count; i++)
            Create(Entity.Transform2D.Pos + Entity.GameContext.Random.NextPosInRadius(Meta.MinRadius, Meta.MaxRadius));
    }
}
