namespace Skirmish.Battle;

public class SkillRandomItem
{
    [ResId(typeof(SkillRes))] public uint SkillId;
    public int Weight = 1;
}
