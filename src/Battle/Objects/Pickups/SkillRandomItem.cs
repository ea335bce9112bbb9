namespace Skirmish.Battle;

public class SkillRandomItem : Weighted
{
    [ResId(typeof(SkillRes))] public uint SkillId;

    public SkillRandomItem() => Weight = 1;

    /// <summary>One of the skills that this battle has, 0 for none.</summary>
    public static uint GetRandId(SkillRandomItem[] items, GameContext context) =>
        Draw(items, context.Random, item => context.CheckSkillValid(item.SkillId))?.SkillId ?? 0;
}
