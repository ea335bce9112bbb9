namespace Skirmish.Battle;

/// <summary>Leaves a trail: one entity for each stretch of way.</summary>
[ResMeta(typeof(SkillCreateEntityOnMoveMeta))]
public sealed class SkillCreateEntityOnMove : PassiveSkill
{
    private long _dist;

    private SkillCreateEntityOnMoveMeta Meta => (SkillCreateEntityOnMoveMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupEntity(Meta.EntResId, skinId);
    }

    protected override void OnInitialize() => _dist = 0;

    protected override void UpdateUsing()
    {
        // Units move after their skills, so that of this frame is still to come.
        _dist += Entity.Transform2D.LastFrameMove.Magnitude();
        if (_dist < Meta.DistItvl)
            return;

        _dist = 0;
        Entity.GameContext.EntityMgr.CreateEntity(CreationOf(Meta.EntResId, Entity.SkinId));
    }
}

public class SkillCreateEntityOnMoveMeta
{
    [ResId(typeof(EntityRes))] public uint EntResId;
    public long DistItvl = 1_000_000;
}
