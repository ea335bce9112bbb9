namespace Skirmish.Battle;

/// <content>The effects of a hit, and the end of the bullet.</content>
public partial class ComBullet
{
    // Prevents recursion, because the functions of the explosion may explode the bullet again.
    private bool _isExploding;

    /// <summary>Ends the bullet with its explosion. Does nothing if it has already ended.</summary>
    public void ProcessExplode(Entity? target)
    {
        if (_isExploding || Entity.Destroyed)
            return;

        _isExploding = true;
        ShowDestroyEffect(EffectScale);
        FunctionManager.ExecFunction(BulletMeta.DestroyFunctions, Entity.GameContext, Entity, target);
        Entity.DestroySelf();
    }

    /// <summary>Applies one hit. The caller decides whether the bullet may hit the unit and whether it flies on.</summary>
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

    /// <summary>Shows the hit on an entity that blocks bullets, and runs the functions for it.</summary>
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
            IsByBullet = true,
        };
        unit.BeAttack(ref info);
        ProcessAtkTriggers(unit.Entity, info.AttackPoint, info.Damage);
    }

    /// <summary>
    /// The attack points of the record, multiplied by the ratios of the bullet and its owner, and by a ratio for the distance flown.
    /// </summary>
    private long GetAttackPoint()
    {
        var point = FixedMath.FixMul(BulletMeta.AttackPoint, Entity.Attr.GetAttrValue(AttrType.AttackPointRatio));
        if (Entity.DirectOwner != null)
            point = FixedMath.FixMul(point, Entity.GetOwnerEntity().Attr.GetAttrValue(AttrType.AttackPointRatio));

        if (BulletMeta.StartAtkPointRatio == FixedMath.One)
            return point;

        var flownDistance = Entity.Transform2D.Pos.Distance(StartPos);
        var progress = AtkDistance == 0 ? FixedMath.One : FixedMath.FixDiv(flownDistance, AtkDistance);
        return FixedMath.FixMul(point, FixedMath.FixLerp(BulletMeta.StartAtkPointRatio, FixedMath.One, progress));
    }

    // A trigger may add more triggers, which run too.
    protected void ProcessAtkTriggers(Entity target, long atkPoint, long damage)
    {
        for (var i = 0; i < AtkTriggers.Count; i++)
            AtkTriggers[i].Process(Entity, target, atkPoint, damage);
    }
}
