namespace Skirmish.Battle;

/// <content>What a hit does, for the kinds that strike without a bullet.</content>
public partial class Weapon
{
    /// <summary>Heals with a negative attack point. What runs at every hit is for the caller.</summary>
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

    /// <summary>Strengthened by the unit, and by whoever is at the top of its owners.</summary>
    protected long Strengthen(long atkPoint)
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

        // What the hit itself adds waits for the next one.
        for (var i = 0; i < triggers.Count && triggers[i].Id <= newest;)
        {
            var trigger = triggers[i];
            trigger.Process(Entity, target, atkPoint, damage);

            // One may be used up by the hit.
            if (i < triggers.Count && triggers[i].Id == trigger.Id)
                i++;
        }
    }
}
