namespace Skirmish.Battle;

public class SkillRandomItem
{
    public uint SkillId;
    public int Weight = 1;
}
