namespace Skirmish.Battle;

/// <summary>Creates an entity where the player aims.</summary>
[ResMeta(typeof(SkillCreateEntityAtPosMeta))]
public sealed class SkillCreateEntityAtPos : SkillCreateEntity
{
    public override CastType CastType => CastType.Pos;

    protected override int TimeMs => Meta.TimeMs;
    private SkillCreateEntityAtPosMeta Meta => (SkillCreateEntityAtPosMeta)Res.Meta!;

    /// <summary>If old entities are kept, a maximum of 0 rejects every cast here. It does not mean unlimited.</summary>
    private bool IsFull => !Meta.DestroyOldWhenFull && EntityGroup.ValidEntityCount >= Meta.MaxCount;

    public override SkillInputResult ProcessInput(SkillInput input)
    {
        if (Refusal is { } refusal)
            return refusal;

        return IsFull ? SkillInputResult.Invalid : base.ProcessInput(input);
    }

    protected override void OnInitialize()
    {
        AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.Radius);
        AttrModifies[(int)SkillAttrType.CastRadius].SetBaseVal(ComPhysics2D.GetPhysicsRadius(EntityResId));
    }

    protected override void Act()
    {
        MakeRoom(1);
        Create(TargetPos);
    }
}

public class SkillCreateEntityAtPosMeta : SkillCreateEntityMeta
{
    public long Radius = 1_000_000;
    public int TimeMs;
}
