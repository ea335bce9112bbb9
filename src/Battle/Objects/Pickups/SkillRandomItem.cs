namespace Skirmish.Battle;

public class SkillRandomItem : Weighted
{
    [ResId(typeof(SkillRes))] public uint SkillId;

    public SkillRandomItem() => Weight = 1;

    /// <summary>Returns a random skill that is valid in this battle, or 0 if there is none.</summary>
    public static uint GetRandId(SkillRandomItem[] items, GameContext context) =>
        Draw(items, context.Random, item => context.CheckSkillValid(item.SkillId))?.SkillId ?? 0;
}
