namespace Skirmish.Battle;

/// <summary>Reacts to damage that is dealt by the owner or by entities that it owns.</summary>
public abstract class DamageBuffAction<TMeta> : BuffAction<TMeta>
    where TMeta : DamageBuffActionMeta
{
    private readonly ComGameUnit.DamageCallbackFunction _onDamage;

    protected DamageBuffAction() => _onDamage = OnDamage;

    protected override void OnStart() => Owner.Unit?.DamageCallback.Add(_onDamage);
    protected override void OnStop() => Owner.Unit?.DamageCallback.Remove(_onDamage);

    protected abstract void React(Entity? causer, Entity target, in AttackInfo info);

    // An earlier listener of the same event may have ended the buff.
    private void OnDamage(Entity? causer, ComGameUnit target, ref AttackInfo info)
    {
        if (IsActive
            && (!Meta.CheckSrc || causer == Owner)
            && (Meta.UnitFlag == 0 || GameCommon.Check(Meta.UnitFlag, target.UnitFlag))
            && info.Matches(Meta.GroupId, Meta.DmgType, Meta.AtkFlag)
            && TargetFilter.Check(Meta.Filter, Owner.GameContext, Owner, target.Entity))
            React(causer, target.Entity, info);
    }
}

/// <summary>GroupId, UnitFlag, DmgType and AtkFlag match any damage if they are 0.</summary>
public abstract class DamageBuffActionMeta
{
    /// <summary>Only damage by the owner itself and by its bullets.</summary>
    public bool CheckSrc;
    public uint GroupId;
    public UnitTypeFlag UnitFlag;
    public DamageTypeMask DmgType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public TargetFilterRes[] Filter = [];
}
