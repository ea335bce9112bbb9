namespace Skirmish.Battle;

/// <content>Events for damage, healing and kills, which are passed up the owner chain.</content>
public partial class ComGameUnit
{
    /// <summary>Notifies the source and all of its owners.</summary>
    public static void ProcessDamage(Entity? source, ComGameUnit target, ref AttackInfo info)
    {
        for (var entity = source; entity != null; entity = entity.DirectOwner)
            entity.Unit?.OnDamage(source, target, ref info);
    }

    /// <summary>Notifies the source and all of its owners.</summary>
    public static void ProcessCure(Entity? source, ComGameUnit target, uint groupId, long deltaVal, long overVal)
    {
        for (var entity = source; entity != null; entity = entity.DirectOwner)
            entity.Unit?.OnCure(source, target, groupId, deltaVal, overVal);
    }

    /// <summary>Notifies only the victim's unit: the first unit in its owner chain.</summary>
    public static void ProcessSuffer(Entity sufferEnt, Entity? atkEnt, ref AttackInfo info) =>
        sufferEnt.GetOwnerUnit()?.OnSuffer(sufferEnt, atkEnt, ref info);

    /// <summary>Notifies the attacker's unit and all of its owners.</summary>
    public static void ProcessKill(Entity? atker, DeathReason reason, ComGameUnit victim)
    {
        var directKiller = atker.GetOwnerUnit();
        for (var entity = directKiller?.Entity; entity != null; entity = entity.DirectOwner)
            entity.Unit?.OnKill(directKiller!, reason, victim);
    }

    // Each unit in the owner chain is healed by its own ratio of the total damage.
    protected virtual void OnDamage(Entity? source, ComGameUnit target, ref AttackInfo info)
    {
        var stealRatio = info.DamageType switch
        {
            DamageType.Physical => Entity.Attr.GetAttrValue(AttrType.PhysicalHpStealRatio),
            DamageType.Magical => Entity.Attr.GetAttrValue(AttrType.MagicalHpStealRatio),
            _ => 0,
        };
        if (stealRatio > 0)
            Recover(FixedMath.FixMul(info.Damage, stealRatio), info.GroupId, Entity);

        // Iterate over a copy, because listeners may subscribe, unsubscribe or deal damage themselves.
        var listeners = ObjectPool<List<DamageCallbackFunction>>.DefaultAlloc();
        listeners.AddRange(DamageCallback);
        foreach (var listener in listeners)
            listener(source, target, ref info);

        listeners.Clear();
        ObjectPool<List<DamageCallbackFunction>>.DefaultRecycle(listeners);
    }

    protected virtual void OnCure(Entity? source, ComGameUnit target, uint groupId, long deltaVal, long overVal) =>
        CureCallback?.Invoke(source, target, groupId, deltaVal, overVal);

    protected virtual void OnSuffer(Entity sufferEnt, Entity? atkEnt, ref AttackInfo info)
    {
        if (atkEnt != null && atkEnt.CampId != Entity.CampId)
            RecordLatestAttacker(atkEnt.GetOwnerUnit());
        else
            RecordLatestBeAttackFrame();

        // The view listens too, and its errors must not affect the battle.
        foreach (var listener in Delegate.EnumerateInvocationList(SufferCallback))
        {
            try
            {
                listener(sufferEnt, atkEnt, ref info);
            }
            catch (Exception e)
            {
                Listeners.Report(e, listener);
            }
        }
    }

    protected virtual void OnKill(ComGameUnit directKiller, DeathReason reason, ComGameUnit unit) => KillCallback.Raise(this, unit);

    protected virtual void OnDeath(DeathReason reason, Entity? causer)
    {
        FunctionManager.ExecFunction(UnitMeta.DieFn, Entity.GameContext, Entity, causer);
        FunctionManager.ExecFunction(_deathFunc, Entity.GameContext, Entity, causer);
    }
}
