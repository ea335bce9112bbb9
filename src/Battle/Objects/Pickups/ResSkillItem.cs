namespace Skirmish.Battle;

public class ResSkillItem
{
    public SkillRandomItem[] Skills = [];
    public string Effect = "";
    public string Audio = "";
}
