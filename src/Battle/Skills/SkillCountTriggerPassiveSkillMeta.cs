/*
 * Holds data only; BuffResId refers to a buff record and FcId to a function sequence, and
 * TriggerCnt and CastCnt start at 1.
 */
namespace Skirmish.Battle;

public class SkillCountTriggerPassiveSkillMeta
{
    [ResId(typeof(BuffRes))] public uint BuffResId;
    public uint TriggerCnt = 1;
    [ResId(typeof(FunctionSeqRes))] public uint FcId;
    public long Distance;
    public long Radius;
    [FixedRad] public long Angle;
    public int CastCnt = 1;
    public long Height;
    public bool StopOnDeath = true;
}
