namespace Skirmish.Battle;

/// <summary>A skill that creates entities. They belong to the caster and to the skill's entity group.</summary>
public abstract class SkillCreateEntity : TimedSkill
{
    protected abstract uint EntityResId { get; }

    protected override bool IsInterrupted => Entity.Abnormity.Check(EntityAbnormityType.ForbidSkill);

    /// <summary>Lets the oldest go so that this many fit, where the record says so.</summary>
    protected void MakeRoom(int maxCount, int count, bool destroyOld)
    {
        if (maxCount > 0 && destroyOld)
            EntityGroup.EnsureMaxCount(maxCount - count, [EntityResId]);
    }

    /// <summary>How many of those wanted fit.</summary>
    protected int CountThatFits(int maxCount, int count) =>
        maxCount == 0 ? count : Math.Min(maxCount - EntityGroup.ValidEntityCount, count);

    protected Entity? Create(Vector2d pos) => EntityGroup.Create(Entity.GameContext, new EntityCreateInfo
    {
        OwnerPlayer = Entity.OwnerPlayer,
        Owner = Entity,
        ResId = EntityResId,
        SkinId = SkinId,
        CampId = Entity.CampId,
        Pos = pos,
    });
}
