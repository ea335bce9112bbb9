namespace Skirmish.Battle;

public class SkillTriggerPassiveSkillMeta
{
    public int MaxTriggerCnt;
    [ResId(typeof(FunctionSeqRes))] public uint FcId;
    public long Distance;
    public long Radius;
    [FixedRad] public long Angle;
    public int CastCnt = 1;
    public long Height;
    public bool StopOnDeath = true;
}
