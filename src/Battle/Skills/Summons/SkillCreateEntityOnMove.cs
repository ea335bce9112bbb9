namespace Skirmish.Battle;

/// <summary>Creates a trail of entities: one each time its owner has moved a given distance.</summary>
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
        // This is the movement of the previous frame, because units move after their skills were updated.
        _dist += Entity.Transform2D.LastFrameMove.Magnitude();
        if (_dist < Meta.DistItvl)
            return;

        _dist = 0;
        Entity.GameContext.EntityMgr.CreateEntity(GetCreateInfo(Meta.EntResId, Entity.SkinId));
    }
}

public class SkillCreateEntityOnMoveMeta
{
    [ResId(typeof(EntityRes))] public uint EntResId;
    public long DistItvl = 1_000_000;
}
