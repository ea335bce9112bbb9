namespace Skirmish.Battle;

/// <summary>A skill that creates entities. They belong to the caster and to the skill's entity group.</summary>
public abstract class SkillCreateEntity : TimedSkill
{
    protected override int DelayMs => Wanted.DelayMs;
    protected uint EntityResId => Wanted.EntityResId;
    protected override bool IsInterrupted => Entity.Abnormity.Check(EntityAbnormityType.ForbidSkill);

    private SkillCreateEntityMeta Wanted => (SkillCreateEntityMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupEntity(EntityResId, skinId);
    }

    /// <summary>Lets the oldest go so that this many fit, where the record says so.</summary>
    protected void MakeRoom(int count)
    {
        if (Wanted.MaxCount > 0 && Wanted.DestroyOldWhenFull)
            EntityGroup.EnsureMaxCount(Wanted.MaxCount - count, [EntityResId]);
    }

    /// <summary>How many of those wanted fit.</summary>
    protected int CountThatFits(int count) =>
        Wanted.MaxCount == 0 ? count : Math.Min(Wanted.MaxCount - EntityGroup.ValidEntityCount, count);

    protected Entity? Create(Vector2d pos)
    {
        var info = CreationOf(EntityResId, SkinId);
        info.Pos = pos;
        return EntityGroup.Create(Entity.GameContext, info);
    }
}

/// <summary>What is created, and how many of it there may be at once: any number with 0.</summary>
public abstract class SkillCreateEntityMeta
{
    [ResId(typeof(EntityRes))] public uint EntityResId;
    public int MaxCount;
    public bool DestroyOldWhenFull = true;
    public int DelayMs;
}
