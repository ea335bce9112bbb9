/*
 * Counts the attacks that meet the conditions of AttackModifierClip, and modifies the one that
 * completes a round of LoopCnt.
 */
namespace Skirmish.Battle;

/// <summary>Changes every nth attack of a unit, including those of its bullets and summons.</summary>
[ResMeta(typeof(FcAttackModifyMeta))]
public sealed class FcAttackModify : AttackModifierClip<FcAttackModify, FcAttackModifyMeta>
{
    private readonly ComGameUnit.AttackModifier _onAttack;
    private int _count;

    public FcAttackModify() => _onAttack = OnAttack;

    public override void OnStart()
    {
        _count = 0;
        base.OnStart();
    }

    protected override void Subscribe(Entity entity) => entity.Unit?.AttackModifiers += _onAttack;
    protected override void Unsubscribe(Entity entity) => entity.Unit?.AttackModifiers -= _onAttack;

    private void OnAttack(ComGameUnit target, ref AttackInfo info)
    {
        // The count comes after the conditions, so an attack that fails the filter or the chance
        // is not counted. With LoopCnt 3, two matching attacks return here at 1 and 2, and the
        // third goes on.
        if (!AppliesTo(info, info.Attacker ?? Entity, target.Entity) || ++_count != Meta.LoopCnt)
            return;

        _count = 0;
        Modify(ref info);
    }
}

public class FcAttackModifyMeta : AttackModifierClipMeta
{
    /// <summary>3 for every third attack.</summary>
    public int LoopCnt = 1;
}
