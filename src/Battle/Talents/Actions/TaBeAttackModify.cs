namespace Skirmish.Battle;

/// <summary>Changes hits that the unit takes.</summary>
[ResMeta(typeof(TaBeAttackModifyMeta))]
public sealed class TaBeAttackModify : HitModifyAction<TaBeAttackModifyMeta>
{
    protected override void OnInitialize() => Entity.Unit?.BeAttackModifiers += OnBeAttack;
    protected override void OnUninitialize() => Entity.Unit?.BeAttackModifiers -= OnBeAttack;

    private void OnBeAttack(ComGameUnit target, ref AttackInfo info)
    {
        if (Meta.Concerns(info, Entity, info.Attacker))
            Modify(ref info);
    }
}

public class TaBeAttackModifyMeta : TaHitMeta
{
    public TaLongValue TriggerProb = new();
    public TaLongValue AtkRatio = new();

    /// <summary>Added to those of the hit.</summary>
    public AttackFlag AddFlag;

    /// <summary>Only the last of so many hits is changed.</summary>
    public TaIntValue LoopCnt = new() { Val = 1 };
}
