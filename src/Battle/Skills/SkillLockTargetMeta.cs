namespace Skirmish.Battle;

public class SkillLockTargetMeta
{
    [ResId(typeof(BuffRes))] public uint BuffId;
    public long Radius = 10_000_000;
    public TargetFilterRes[] Filter = [];
    public int ItvlMs = 1000;
}
