namespace Skirmish.Battle;

public class SkillAutoBulletMeta
{
    public uint BulletResId;
    public int BulletCount = 1;
    public long PredictRatio;
    public int EmitDelayMs;
}
