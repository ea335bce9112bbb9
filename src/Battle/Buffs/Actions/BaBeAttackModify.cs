namespace Skirmish.Battle;

/// <summary>Changes attacks on its owner, for a number of hits if the record says so.</summary>
[ResMeta(typeof(BaBeAttackModifyMeta))]
public sealed class BaBeAttackModify : AttackBuffAction<BaBeAttackModifyMeta>
{
    private readonly ComGameUnit.AttackModifier _onBeAttack;
    private int _cnt;

    public BaBeAttackModify() => _onBeAttack = OnBeAttack;

    protected override void OnStart()
    {
        _cnt = Meta.Cnt;
        Owner.Unit?.BeAttackModifiers += _onBeAttack;
    }

    protected override void OnStop() => Owner.Unit?.BeAttackModifiers -= _onBeAttack;

    private void OnBeAttack(ComGameUnit target, ref AttackInfo info)
    {
        if (!Fits(info) || Meta.CheckSrc && !Buff.IsFromOwnerOf(info.Attacker) || !Accepts(Owner, info.Attacker))
            return;

        Modify(ref info, Meta.Flag);
        if (Meta.ImmuneDeath)
            info.CanKill = false;
        if (Meta.Cnt >= 1 && --_cnt < 1)
            EndBuff();
    }
}

public class BaBeAttackModifyMeta : AttackBuffActionMeta
{
    /// <summary>Only attacks by those who gave the buff, and by what is theirs.</summary>
    public bool CheckSrc;

    /// <summary>Added to those of the attack.</summary>
    public AttackFlag Flag;
    public bool ImmuneDeath;

    /// <summary>The buff ends with this many changed attacks; 0 for any number.</summary>
    public int Cnt;
}
