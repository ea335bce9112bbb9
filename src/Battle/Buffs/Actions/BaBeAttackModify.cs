namespace Skirmish.Battle;

/// <summary>Changes attacks on the owner, optionally only a number of them.</summary>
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
        if (!Matches(info) || Meta.CheckSrc && !Buff.IsFromOwnerOf(info.Attacker) || !Accepts(Owner, info.Attacker))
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
    /// <summary>Only attacks by sources of the buff and by entities with the same owner as a source.</summary>
    public bool CheckSrc;

    /// <summary>Added to the flags of the attack.</summary>
    public AttackFlag Flag;
    public bool ImmuneDeath;

    /// <summary>The buff ends after this many changed attacks. 0 for no limit.</summary>
    public int Cnt;
}
