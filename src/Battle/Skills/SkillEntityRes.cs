namespace Skirmish.Battle;

public class SkillEntityRes
{
    public uint ResId;
    public bool Enable;
    public long Height;
}
