namespace Skirmish.Battle;

/// <summary>A skill that creates entities. They belong to the caster and to the skill's <see cref="SkillEntityGroup"/>.</summary>
public abstract class SkillCreateEntity : TimedSkill
{
    protected override int DelayMs => CreateMeta.DelayMs;
    protected uint EntityResId => CreateMeta.EntityResId;
    protected override bool IsInterrupted => Entity.Abnormity.Check(EntityAbnormityType.ForbidSkill);

    private SkillCreateEntityMeta CreateMeta => (SkillCreateEntityMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupEntity(EntityResId, skinId);
    }

    /// <summary>Destroys the oldest entities if necessary to create new ones, unless the record forbids it.</summary>
    protected void MakeRoom(int count)
    {
        if (CreateMeta.MaxCount > 0 && CreateMeta.DestroyOldWhenFull)
            EntityGroup.EnsureMaxCount(CreateMeta.MaxCount - count, [EntityResId]);
    }

    /// <summary>Returns how many of the entities can be created without exceeding the maximum.</summary>
    protected int LimitCount(int count) =>
        CreateMeta.MaxCount == 0 ? count : Math.Min(CreateMeta.MaxCount - EntityGroup.ValidEntityCount, count);

    protected Entity? Create(Vector2d pos)
    {
        var info = GetCreateInfo(EntityResId, SkinId);
        info.Pos = pos;
        return EntityGroup.Create(Entity.GameContext, info);
    }
}

/// <summary>The entity to create, and the maximum number at a time (0 for unlimited).</summary>
public abstract class SkillCreateEntityMeta
{
    [ResId(typeof(EntityRes))] public uint EntityResId;
    public int MaxCount;
    public bool DestroyOldWhenFull = true;
    public int DelayMs;
}
