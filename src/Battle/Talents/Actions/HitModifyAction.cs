namespace Skirmish.Battle;

/// <summary>Changes the damage of some attacks, by probability and every nth time.</summary>
public abstract class HitModifyAction<TMeta> : TalentAction<TMeta>
    where TMeta : TaBeAttackModifyMeta, new()
{
    private int _loopIdx;

    protected void Modify(ref AttackInfo info)
    {
        if (!Entity.GameContext.Random.Chance(GetVal(Meta.TriggerProb)) || ++_loopIdx != GetVal(Meta.LoopCnt))
            return;

        _loopIdx = 0;
        info.Damage = FixedMath.FixMul(info.Damage, GetVal(Meta.AtkRatio));
        info.AtkFlag |= Meta.AddFlag;
    }
}
