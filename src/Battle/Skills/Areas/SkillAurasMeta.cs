namespace Skirmish.Battle;

public class SkillAurasMeta : AurasItem
{
    public bool Active = true;
}
