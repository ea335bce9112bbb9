namespace Skirmish.Battle;

public class SkillEntityRes
{
    [ResId(typeof(EntityRes))] public uint ResId;
    public bool Enable;
    public long Height;
}
