namespace Skirmish.Battle;

/// <summary>Creates entities in front of the caster.</summary>
[ResMeta(typeof(SkillCreateEntityFrontMeta))]
public class SkillCreateEntityFront : SkillCreateEntity
{
    public override CastType CastType => CastType.Self;

    protected override int TimeMs => Meta.DelayMs;
    protected override bool IsInterrupted => !Entity.Abnormity.CheckCanSkill();

    /// <summary>The distance from the caster.</summary>
    protected virtual long PlaceDistance => CastDistance;
    private SkillCreateEntityFrontMeta Meta => (SkillCreateEntityFrontMeta)Res.Meta!;

    protected override void OnInitialize() => AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.Offset);

    protected override void Act()
    {
        MakeRoom(Meta.EachCount);
        var count = LimitCount(Meta.EachCount);
        var pos = GetPos();
        for (var i = 0; i < count; i++)
            Create(pos);
    }

    private Vector2d GetPos()
    {
        var map = Entity.GameContext.Map;
        var transform = Entity.Transform2D;
        var halfSize = ComTransform2D.GetEntityScale(EntityResId) / 2;
        var pos = map.CastPos(transform.Direction, transform.Pos + transform.Direction.FixMul(PlaceDistance), halfSize);
        var cell = FixedMathUtility.ToIntVec2(pos);
        return Meta.GroundCheck && !map.CheckGridHasGroundSafe(cell.x, cell.y)
            ? map.FindNearestPos(pos, map.HasGround, halfSize)
            : pos;
    }
}

public class SkillCreateEntityFrontMeta : SkillCreateEntityMeta
{
    public int EachCount = 1;
    public long Offset = 500_000;
    public bool GroundCheck;
}
