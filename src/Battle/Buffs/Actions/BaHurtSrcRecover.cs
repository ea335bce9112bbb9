namespace Skirmish.Battle;

/// <summary>Heals attackers of the owner by a share of the damage.</summary>
[ResMeta(typeof(BaHurtSrcRecoverMeta))]
public sealed class BaHurtSrcRecover : BuffAction<BaHurtSrcRecoverMeta>
{
    private readonly ComGameUnit.SufferCallbackFunction _onSuffer;

    public BaHurtSrcRecover() => _onSuffer = OnSuffer;

    protected override void OnStart() => Owner.Unit?.SufferCallback += _onSuffer;
    protected override void OnStop() => Owner.Unit?.SufferCallback -= _onSuffer;

    private void OnSuffer(Entity sufferEnt, Entity? atkEnt, ref AttackInfo info)
    {
        if (!IsActive || sufferEnt != Owner
            || !info.Matches(Meta.GroupId, Meta.DmgType, Meta.AtkFlag)
            || Meta.CheckSrc && !Buff.IsFromOwnerOf(info.Attacker)
            || !TargetFilter.Check(Meta.Filter, Owner.GameContext, Owner, atkEnt)
            || atkEnt.GetRootOwnerUnit() is not { } unit)
            return;

        unit.Recover(FixedMath.FixMul(info.Damage, Meta.RecoverRatio), Meta.RecoverGroupId, unit.Entity);
    }
}

/// <summary>GroupId, DmgType and AtkFlag match any damage if they are 0.</summary>
public class BaHurtSrcRecoverMeta
{
    /// <summary>Only damage by sources of the buff and by entities with the same owner as a source.</summary>
    public bool CheckSrc;
    public uint GroupId;
    public DamageTypeMask DmgType = DamageTypeMask.Normal;
    public AttackFlag AtkFlag;
    public TargetFilterRes[] Filter = [];
    public long RecoverRatio = 1_000_000;
    public uint RecoverGroupId;
}
