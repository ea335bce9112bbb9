/*
 * Holds data only; the defaults select normal damage, an empty filter, a single loop, and
 * 1_000_000 for both Prob and AtkRatio.
 */
namespace Skirmish.Battle;

public class FcAttackModifyMeta
{
    public uint GroupId;
    public FsParamIndex Ent;
    public DamageTypeMask AtkType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public TargetFilterRes[] Filter = [];
    public FsLengthParam Prob = new() { Len = 1_000_000 };
    public FsLengthParam AtkRatio = new() { Len = 1_000_000 };
    public AttackFlag Flag;
    public int LoopCnt = 1;
}
