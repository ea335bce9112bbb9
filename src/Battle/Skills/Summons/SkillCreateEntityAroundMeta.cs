namespace Skirmish.Battle;

public class SkillCreateEntityAroundMeta : SkillCreateEntityMeta
{
    public int EachCount = 1;
    public long MinRadius;
    public long MaxRadius = 1_000_000;
    public int TimeMs;
}
