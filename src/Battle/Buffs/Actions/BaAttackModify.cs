namespace Skirmish.Battle;

/// <summary>Changes every n-th matching attack of the owner and of the entities that it owns.</summary>
[ResMeta(typeof(BaAttackModifyMeta))]
public sealed class BaAttackModify : AttackBuffAction<BaAttackModifyMeta>
{
    private readonly ComGameUnit.AttackModifier _onAttack;
    private int _loopIdx;

    public BaAttackModify() => _onAttack = OnAttack;

    protected override void OnStart()
    {
        _loopIdx = 0;
        Owner.Unit?.AttackModifiers += _onAttack;
    }

    protected override void OnStop() => Owner.Unit?.AttackModifiers -= _onAttack;

    private void OnAttack(ComGameUnit target, ref AttackInfo info)
    {
        if (!Matches(info) || !Accepts(info.Attacker ?? Owner, target.Entity) || ++_loopIdx != Meta.LoopCnt)
            return;

        _loopIdx = 0;
        Modify(ref info, Meta.Flag);
    }
}

public class BaAttackModifyMeta : AttackBuffActionMeta
{
    /// <summary>Added to the flags of the attack.</summary>
    public AttackFlag Flag;

    /// <summary>The n of every n-th attack.</summary>
    public int LoopCnt = 1;
}
