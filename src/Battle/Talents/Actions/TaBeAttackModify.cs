namespace Skirmish.Battle;

/// <summary>Changes attacks that the unit receives.</summary>
[ResMeta(typeof(TaBeAttackModifyMeta))]
public sealed class TaBeAttackModify : HitModifyAction<TaBeAttackModifyMeta>
{
    protected override void OnInitialize() => Entity.Unit?.BeAttackModifiers += OnBeAttack;
    protected override void OnUninitialize() => Entity.Unit?.BeAttackModifiers -= OnBeAttack;

    private void OnBeAttack(ComGameUnit target, ref AttackInfo info)
    {
        if (Meta.AppliesTo(info, Entity, info.Attacker))
            Modify(ref info);
    }
}

public class TaBeAttackModifyMeta : TaHitMeta
{
    public TaLongValue TriggerProb = new();
    public TaLongValue AtkRatio = new();

    /// <summary>Flags that are added to the attack.</summary>
    public AttackFlag AddFlag;

    /// <summary>Changes only every nth attack.</summary>
    public TaIntValue LoopCnt = new() { Val = 1 };
}
