namespace Skirmish.Battle;

/// <content>Damage, healing and kills.</content>
public partial class ComGameUnit
{
    /// <summary>Can change any field of an attack before it is applied.</summary>
    public delegate void AttackModifier(ComGameUnit target, ref AttackInfo info);
    public delegate void DamageCallbackFunction(Entity? source, ComGameUnit target, ref AttackInfo info);
    public delegate void SufferCallbackFunction(Entity sufferEnt, Entity? atkEnt, ref AttackInfo info);
    public delegate void CureCallbackFunction(Entity? source, ComGameUnit target, uint groupId, long deltaVal, long overVal);
    public delegate void RecoverCallbackFunction(ComGameUnit unit, Entity? source, uint groupId, long deltaVal, long overVal);

    /// <summary>
    /// Applied to attacks by the unit and by the entities that it owns. <see cref="BeAttackModifiers"/> are applied to attacks on the unit.
    /// </summary>
    public AttackModifier? AttackModifiers;
    public AttackModifier? BeAttackModifiers;

    /// <summary>A list, because buffs subscribe and unsubscribe all the time, and a delegate would allocate memory each time.</summary>
    public readonly List<DamageCallbackFunction> DamageCallback = new(InitialCapacity.Small);
    public SufferCallbackFunction? SufferCallback;
    public CureCallbackFunction? CureCallback;
    public RecoverCallbackFunction? RecoverCallback;

    /// <summary>Called with the unit and the entity that caused its death.</summary>
    public Action<ComGameUnit, Entity?>? DeathCallback;

    /// <summary>Called with this unit and the victim.</summary>
    public Action<ComGameUnit, ComGameUnit>? KillCallback;

    // Attacks can trigger further attacks. More than this on the same unit within one frame are treated as an infinite loop.
    private const int MaxTriggeredHits = 32;
    private int _triggeredHits;
    private bool _isHandlingHit;

    public int LastBeAttackFrame;
    public PoolObjectHandle<ComGameUnit> LastAttacker;

    /// <summary>Applies an attack. <paramref name="info"/> returns the changes by modifiers and the damage that was dealt.</summary>
    public virtual void BeAttack(ref AttackInfo info)
    {
        if (Entity.Abnormity.Check(EntityAbnormityType.IgnoreDamage))
            return;

        var isTriggered = _isHandlingHit;
        if (isTriggered && ++_triggeredHits > MaxTriggeredHits)
            return;

        _isHandlingHit = true;
        try
        {
            TakeHit(ref info);
        }
        finally
        {
            _isHandlingHit = isTriggered;
        }
    }

    private void TakeHit(ref AttackInfo info)
    {
        if ((info.AtkFlag & AttackFlag.NormalAttack) == 0)
            info.AtkFlag |= AttackFlag.SpecialAttack;

        info.Damage = info.DamageType == DamageType.Real
            ? info.AttackPoint
            : FixedMath.FixMul(info.AttackPoint, Entity.Attr.GetAttrValue(AttrType.DamageSufferRatio));

        var attacker = info.Attacker.GetOwnerUnit();
        (attacker?.Entity.GetOwnerEntity().Unit ?? attacker)?.AttackModifiers?.Invoke(this, ref info);
        BeAttackModifiers?.Invoke(this, ref info);

        var causer = attacker?.Entity ?? info.Attacker;
        if (info.Damage > 0)
            Suffer(ref info, causer);
        else if (info.Damage < 0)
            Recover(-info.Damage, info.GroupId, causer);
    }

    private void Suffer(ref AttackInfo info, Entity? causer)
    {
        // The modifiers may have changed the damage type.
        var remaining = info.DamageType == DamageType.Real ? info.Damage : AbsorbByShields(info.Damage);
        var hpBefore = HpAttr.Value;
        var loss = FixedMath.Min(remaining, info.CanKill ? hpBefore : FixedMath.Max(0, hpBefore - 1));
        info.Damage -= remaining - loss;
        if (loss > 0)
            ChangeHp(-loss, causer);

        OnSuffer(Entity, causer, ref info);
        ProcessDamage(causer, this, ref info);
        BattleHost.View.Damage(this, info);
        if (hpBefore > 0)
            DieIfNoHp(causer);
    }

    /// <summary>
    /// Reduces the hit points directly, without modifiers, shields and damage callbacks. The unit only dies from it if <paramref
    /// name="canDeath"/> is set.
    /// </summary>
    public virtual void ReduceHp(long val, bool canDeath, Entity? causer)
    {
        if (HpAttr.Value <= 0)
            return;

        ChangeHp(-FixedMath.Min(canDeath ? HpAttr.Value : HpAttr.Value - 1, val), causer);
        DieIfNoHp(causer);
    }

    private void DieIfNoHp(Entity? causer)
    {
        if (HpAttr.Value <= 0)
            GoDie(DeathReason.Hp, causer);
    }

    public virtual void Recover(long val, uint groupId, Entity? causerEnt)
    {
        if (IsAlive)
            RecoverImpl(FixedMath.FixMul(val, Entity.Attr.GetAttrValue(AttrType.HpRecoverRatio)), groupId, causerEnt);
    }

    /// <summary>Heals the unit by the exact amount, regardless of its state.</summary>
    protected void RecoverImpl(long val, uint groupId, Entity? causerEnt)
    {
        if (val <= 0)
            return;

        if (causerEnt != null && causerEnt.CampId == Entity.CampId)
            RecordAssistor(causerEnt.Unit);

        var delta = FixedMath.Min(HpAttr.MaxValue - HpAttr.Value, val);
        if (delta > 0)
        {
            ChangeHp(delta, causerEnt);
            BattleHost.View.Heal(this, delta, causerEnt);
        }

        ProcessCure(causerEnt, this, groupId, delta, val - delta);
        RecoverCallback?.Invoke(this, causerEnt, groupId, delta, val - delta);
    }

    private void ChangeHp(long delta, Entity? causer) => HpAttr.ChangeValue(AttrParam.Base, delta, causer, false);

    public void GoDie(DeathReason reason, Entity? causer)
    {
        if (!IsAlive || _isDying || IsDeathPrevented(causer))
            return;

        _isDying = true;
        OnDeath(reason, causer);
        Entity.GameContext.UnitDeathCallback.Raise(this, causer);
        DeathCallback.Raise(this, causer);
        ProcessKill(causer, reason, this);
        ChangeUnitState(UnitState.Dying);
    }

    private bool IsDeathPrevented(Entity? causer)
    {
        foreach (var processor in GoDieProcessors)
        {
            if (processor.ProcessGoDie(causer))
                continue;

            // Ask this one first next time, because it may still be reviving the unit.
            if (GoDieProcessors.Remove(processor))
                GoDieProcessors.Insert(0, processor);
            return true;
        }

        return false;
    }

    public virtual void ClearAttacker()
    {
        LastBeAttackFrame = 0;
        LastAttacker = null;
    }

    public virtual void RecordLatestAttacker(ComGameUnit? atker)
    {
        LastBeAttackFrame = FrameSynchr.CurrentFrame;
        if (atker != null)
            LastAttacker = atker;
    }

    public virtual void RecordLatestBeAttackFrame() => LastBeAttackFrame = FrameSynchr.CurrentFrame;

    protected virtual void RecordAssistor(ComGameUnit? assistor)
    {
    }

    private void ResetDamage()
    {
        _triggeredHits = 0;
        AttackModifiers = null;
        BeAttackModifiers = null;
        DamageCallback.Clear();
        SufferCallback = null;
        CureCallback = null;
        RecoverCallback = null;
        DeathCallback = null;
        KillCallback = null;
        ClearAttacker();
    }
}
