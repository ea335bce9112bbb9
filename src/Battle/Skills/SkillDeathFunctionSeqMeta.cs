/*
 * Holds data only; SeqId refers to a function sequence, and CastCnt starts at 1.
 */
namespace Skirmish.Battle;

public class SkillDeathFunctionSeqMeta
{
    [ResId(typeof(FunctionSeqRes))] public uint SeqId;
    public long Distance;
    public long Radius;
    [FixedRad] public long Angle;
    public int CastCnt = 1;
    public long Height;
}
