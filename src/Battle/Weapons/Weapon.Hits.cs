namespace Skirmish.Battle;

/// <content>Direct hits, for weapons that do not fire bullets.</content>
public partial class Weapon
{
    /// <summary>A negative attack point heals the target. The caller must run the functions that apply to every hit.</summary>
    protected void Hit(Entity target, long atkPoint, uint groupId, DamageType damageType, Entity healer)
    {
        if (atkPoint < 0)
        {
            target.Unit?.Recover(-atkPoint, groupId, healer);
            return;
        }

        if (atkPoint == 0)
        {
            RunAttackTriggers(target, 0, 0);
            return;
        }

        var info = NormalAttack(atkPoint, groupId, damageType);
        target.Unit?.BeAttack(ref info);
        RunAttackTriggers(target, info.AttackPoint, info.Damage);
    }

    protected AttackInfo NormalAttack(long atkPoint, uint groupId, DamageType damageType) => new()
    {
        GroupId = groupId,
        AtkFlag = AttackFlag.NormalAttack,
        DamageType = damageType,
        Attacker = Entity,
        AttackPoint = atkPoint,
        CanKill = true,
    };

    /// <summary>Applies the attack ratio of the unit and, if it has owners, of the top one.</summary>
    protected long ApplyAttackRatio(long atkPoint)
    {
        atkPoint = FixedMath.FixMul(atkPoint, Entity.Attr.GetAttrValue(AttrType.AttackPointRatio));
        return Entity.DirectOwner == null
            ? atkPoint
            : FixedMath.FixMul(atkPoint, Entity.GetOwnerEntity().Attr.GetAttrValue(AttrType.AttackPointRatio));
    }

    private void RunAttackTriggers(Entity target, long atkPoint, long damage)
    {
        var triggers = Ctrl.AtkTriggers;
        if (triggers is not [.., { Id: var newest }])
            return;

        // Triggers that are added by this hit only run for the next one.
        for (var i = 0; i < triggers.Count && triggers[i].Id <= newest;)
        {
            var trigger = triggers[i];
            trigger.Process(Entity, target, atkPoint, damage);

            // The trigger may have been removed during the hit.
            if (i < triggers.Count && triggers[i].Id == trigger.Id)
                i++;
        }
    }
}
