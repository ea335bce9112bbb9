namespace Skirmish.Battle;

/// <content>What a hit does, and the end of the bullet.</content>
public partial class ComBullet
{
    // What the explosion does may set the bullet off again.
    private bool _explodes;

    /// <summary>Ends the bullet with its explosion, unless it has ended already.</summary>
    public void ProcessExplode(Entity? target)
    {
        if (_explodes || Entity.Destroyed)
            return;

        _explodes = true;
        ShowDestroyEffect(EffectScale);
        FunctionManager.ExecFunction(BulletMeta.DestroyFunctions, Entity.GameContext, Entity, target);
        Entity.DestroySelf();
    }

    /// <summary>Applies one hit. Whether the bullet may hit the unit, and whether it flies on, is for the kind to say.</summary>
    protected void ProcessHitUnit(ComGameUnit unit)
    {
        HitUnitCnt++;
        if (BulletMeta.AttackPoint > 0)
            Damage(unit);
        else if (BulletMeta.AttackPoint < 0)
            unit.Recover(-GetAttackPoint(), BulletMeta.DmgGroupId, Entity.GetOwnerEntity());
        else
            ProcessAtkTriggers(unit.Entity, 0, 0);

        ShowHitEffect(unit.Entity);
        FunctionManager.ExecFunction(BulletMeta.HitFunctions, Entity.GameContext, Entity, unit.Entity);
        HitUnitCallback.Raise(unit.Entity);
    }

    /// <summary>Shows and reports the hit on an entity that stops bullets.</summary>
    protected void ProcessHitBlock(Entity block)
    {
        ShowHitBlockEffect(block.Physics2D!.MainCollider);
        FunctionManager.ExecFunction(BulletMeta.HitBlockFns, Entity.GameContext, Entity, block);
    }

    private void Damage(ComGameUnit unit)
    {
        var info = new AttackInfo
        {
            GroupId = BulletMeta.DmgGroupId,
            AtkFlag = BulletMeta.AtkFlag,
            DamageType = BulletMeta.DmgType,
            Attacker = Entity.GetDirectOwnerEntity(),
            AttackPoint = GetAttackPoint(),
            CanKill = true,
        };
        unit.BeAttack(ref info);
        ProcessAtkTriggers(unit.Entity, info.AttackPoint, info.Damage);
    }

    /// <summary>The strength of the record, changed by the bullet's attribute, by that of its last owner and by the way it flew.</summary>
    private long GetAttackPoint()
    {
        var point = FixedMath.FixMul(BulletMeta.AttackPoint, Entity.Attr.GetAttrValue(AttrType.AttackPointRatio));
        if (Entity.DirectOwner != null)
            point = FixedMath.FixMul(point, Entity.GetOwnerEntity().Attr.GetAttrValue(AttrType.AttackPointRatio));

        if (BulletMeta.StartAtkPointRatio == FixedMath.One)
            return point;

        var flown = Entity.Transform2D.Pos.Distance(StartPos);
        var share = AtkDistance == 0 ? FixedMath.One : FixedMath.FixDiv(flown, AtkDistance);
        return FixedMath.FixMul(point, FixedMath.FixLerp(BulletMeta.StartAtkPointRatio, FixedMath.One, share));
    }

    // A trigger may add others, which run too.
    protected void ProcessAtkTriggers(Entity target, long atkPoint, long damage)
    {
        for (var i = 0; i < AtkTriggers.Count; i++)
            AtkTriggers[i].Process(Entity, target, atkPoint, damage);
    }
}
