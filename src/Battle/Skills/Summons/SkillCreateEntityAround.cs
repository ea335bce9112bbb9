namespace Skirmish.Battle;

/// <summary>Creates entities in a ring around the caster.</summary>
[ResMeta(typeof(SkillCreateEntityAroundMeta))]
public sealed class SkillCreateEntityAround : SkillCreateEntity
{
    public override CastType CastType => CastType.Self;
    public override CampTypeMask CampType => CampTypeMask.EnemyCamp;

    protected override int TimeMs => Meta.TimeMs;
    protected override bool IsInterrupted => !Entity.Abnormity.CheckCanSkill();
    private SkillCreateEntityAroundMeta Meta => (SkillCreateEntityAroundMeta)Res.Meta!;

    protected override void Act()
    {
        MakeRoom(Meta.EachCount);
        var count = LimitCount(Meta.EachCount);
        for (var i = 0; i < count; i++)
            Create(Entity.Transform2D.Pos + Entity.GameContext.Random.NextPosInRadius(Meta.MinRadius, Meta.MaxRadius));
    }
}
