namespace Skirmish.Battle;

/// <summary>Finds skill items that are better than the weakest skill of a bot.</summary>
public sealed class SkillNeeds
{
    private uint _landId;
    private int _normalSkillMinLvl;
    private int _ultimateSkillMinLvl;

    /// <summary>Stores the lowest skill levels of the bot, with which <see cref="IsImprovement"/> compares items.</summary>
    public void Refresh(Entity entity)
    {
        _landId = entity.Transform2D.LandId;
        _normalSkillMinLvl = _ultimateSkillMinLvl = int.MaxValue;
        if (entity.Skill is not { Slots: { Count: > 0 } slots })
            return;

        for (var i = 0; i < slots.Count - 1; i++)
            _normalSkillMinLvl = Math.Min(_normalSkillMinLvl, LevelOf(slots[i]));
        _ultimateSkillMinLvl = LevelOf(slots[^1]);
    }

    public bool IsImprovement(ComSkillItem item) =>
        item.SkillRes is { } skill && item.Entity.Transform2D.LandId == _landId
        && skill.Lvl > (item.IsUltimate ? _ultimateSkillMinLvl : _normalSkillMinLvl);

    /// <summary>Returns false if the item is too far away, or if the entity has fewer than two skill slots.</summary>
    public static bool Pick(Entity entity, ComSkillItem item)
    {
        var range = entity.Physics2D!.Radius + item.Entity.Physics2D!.Radius;
        if (entity.Skill is not { Slots: { Count: > 1 } slots } || entity.Transform2D.Pos.Distance(item.Entity.Transform2D.Pos) > range)
            return false;

        item.PickBy(entity, item.IsUltimate ? slots.Count - 1 : FindSlot(slots));
        return true;
    }

    /// <summary>
    /// The last empty slot, otherwise the first one with the weakest skill. The very last slot is reserved for ultimate skills.
    /// </summary>
    private static int FindSlot(List<SkillSlot> slots)
    {
        var weakest = 0;
        for (var i = slots.Count - 2; i >= 0; i--)
        {
            if (slots[i].DefaultSkill == null)
                return i;
            if (LevelOf(slots[i]) <= LevelOf(slots[weakest]))
                weakest = i;
        }
        return weakest;
    }

    private static int LevelOf(SkillSlot slot) => slot.DefaultSkill?.Res.Lvl ?? 0;
}
