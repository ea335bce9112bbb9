namespace Skirmish.Battle;

/// <content>Damage, healing and who is credited.</content>
public partial class ComGameUnit
{
    /// <summary>May change any field of a hit before it is applied.</summary>
    public delegate void AttackModifier(ComGameUnit target, ref AttackInfo info);
    public delegate void DamageCallbackFunction(Entity? source, ComGameUnit target, ref AttackInfo info);
    public delegate void SufferCallbackFunction(Entity sufferEnt, Entity? atkEnt, ref AttackInfo info);
    public delegate void CureCallbackFunction(Entity? source, ComGameUnit target, uint groupId, long deltaVal, long overVal);
    public delegate void RecoverCallbackFunction(ComGameUnit unit, Entity? source, uint groupId, long deltaVal, long overVal);

    public AttackModifier? AttackModifiers;
    public AttackModifier? BeAttackModifiers;

    public DamageCallbackFunction? DamageCallback;
    public SufferCallbackFunction? SufferCallback;
    public CureCallbackFunction? CureCallback;
    public RecoverCallbackFunction? RecoverCallback;

    /// <summary>The unit and the entity that caused its death.</summary>
    public Action<ComGameUnit, Entity?>? DeathCallback;

    /// <summary>This unit and the one it killed.</summary>
    public Action<ComGameUnit, ComGameUnit>? KillCallback;

    public int LastBeAttackFrame;
    public PoolObjectHandle<ComGameUnit> LastAttacker;

    public long ShieldVal => throw new NotSupportedException("ComGameUnit.ShieldVal");

    /// <summary>Applies a hit. What was changed on the way and dealt in the end comes back in <paramref name="info"/>.</summary>
    public virtual void BeAttack(ref AttackInfo info) => throw new NotSupportedException("ComGameUnit.BeAttack");

    /// <summary>Takes hit points as they are: no modifiers, no shields.</summary>
    public virtual void ReduceHp(long val, bool canDeath, Entity? causer) => throw new NotSupportedException("ComGameUnit.ReduceHp");
    public virtual void Recover(long val, uint groupId, Entity? causerEnt) => throw new NotSupportedException("ComGameUnit.Recover");
    public void GoDie(DeathReason reason, Entity? causer) => throw new NotSupportedException("ComGameUnit.GoDie");

    public void AddHpShield(HpShield shield) => throw new NotSupportedException("ComGameUnit.AddHpShield");
    public void RemoveSheld(HpShield shield) => throw new NotSupportedException("ComGameUnit.RemoveSheld");

    public virtual void ClearAttacker() => throw new NotSupportedException("ComGameUnit.ClearAttacker");
    public virtual void RecordLatestAttacker(ComGameUnit? atker) => throw new NotSupportedException("ComGameUnit.RecordLatestAttacker");
    public virtual void RecordLatestBeAttackFrame() => throw new NotSupportedException("ComGameUnit.RecordLatestBeAttackFrame");

    /// <summary>Tell every unit up the owner chain of the source, or the first one up that of the victim.</summary>
    public static void ProcessDamage(Entity? source, ComGameUnit target, ref AttackInfo info) => throw new NotSupportedException("ComGameUnit.ProcessDamage");
    public static void ProcessCure(Entity? source, ComGameUnit target, uint groupId, long deltaVal, long overVal) => throw new NotSupportedException("ComGameUnit.ProcessCure");
    public static void ProcessSuffer(Entity sufferEnt, Entity? atkEnt, ref AttackInfo info) => throw new NotSupportedException("ComGameUnit.ProcessSuffer");
    public static void ProcessKill(Entity? atker, DeathReason reason, ComGameUnit death) => throw new NotSupportedException("ComGameUnit.ProcessKill");

    protected void RecoverImpl(long val, uint groupId, Entity? causerEnt) => throw new NotSupportedException("ComGameUnit.RecoverImpl");

    protected virtual void RecordAssistor(ComGameUnit assistor)
    {
    }

    protected virtual void OnDamage(Entity? source, ComGameUnit target, ref AttackInfo info) => throw new NotSupportedException("ComGameUnit.OnDamage");
    protected virtual void OnCure(Entity? source, ComGameUnit target, uint groupId, long deltaVal, long overVal) => throw new NotSupportedException("ComGameUnit.OnCure");
    protected virtual void OnSuffer(Entity sufferEnt, Entity? atkEnt, ref AttackInfo info) => throw new NotSupportedException("ComGameUnit.OnSuffer");
    protected virtual void OnKill(Entity? directKiller, DeathReason reason, ComGameUnit unit) => throw new NotSupportedException("ComGameUnit.OnKill");
    protected virtual void OnDeath(DeathReason reason, Entity? causer) => throw new NotSupportedException("ComGameUnit.OnDeath");
}
