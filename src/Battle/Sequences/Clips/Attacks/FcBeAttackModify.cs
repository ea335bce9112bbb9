/*
 * Hooks into the attacks on the clip's unit, and modifies those that meet the conditions of
 * AttackModifierClip.
 */
namespace Skirmish.Battle;

/// <summary>Changes the attacks that a unit receives.</summary>
[ResMeta(typeof(FcBeAttackModifyMeta))]
public sealed class FcBeAttackModify : AttackModifierClip<FcBeAttackModify, FcBeAttackModifyMeta>
{
    private readonly ComGameUnit.AttackModifier _onBeAttack;

    public FcBeAttackModify() => _onBeAttack = OnBeAttack;

    protected override void Subscribe(Entity entity) => entity.Unit?.BeAttackModifiers += _onBeAttack;
    protected override void Unsubscribe(Entity entity) => entity.Unit?.BeAttackModifiers -= _onBeAttack;

    private void OnBeAttack(ComGameUnit target, ref AttackInfo info)
    {
        // The roles are swapped compared to an outgoing attack: the filter takes the clip's own
        // entity as source and the attacker as target.
        if (AppliesTo(info, Entity, info.Attacker))
            Modify(ref info);
    }
}

public class FcBeAttackModifyMeta : AttackModifierClipMeta;
