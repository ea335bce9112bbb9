namespace Skirmish.Battle;

public class SkillPassiveAutoBulletMeta
{
    [ResId(typeof(EntityRes))] public uint BulletResId;
    public int BulletCount = 1;
    public long EmitHeight;
    public long PredictRatio;
}
