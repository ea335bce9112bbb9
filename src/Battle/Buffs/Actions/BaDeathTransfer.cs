namespace Skirmish.Battle;

/// <summary>Passes the buff to the killer of the owner.</summary>
[ResMeta(typeof(BaDeathTransferMeta))]
public sealed class BaDeathTransfer : BuffAction<BaDeathTransferMeta>
{
    private readonly Action<BattlePlayer, BattlePlayer?> _onPlayerDeath;
    private readonly Action<ComGameUnit, Entity?> _onDeath;

    public BaDeathTransfer()
    {
        _onPlayerDeath = (_, killer) => TransferTo(killer?.RoleEntity is { Unit.IsAlive: true } role ? role : null);
        _onDeath = (_, causer) => TransferTo(causer.GetOwnerUnit()?.Entity);
    }

    // For players, uses the killer who gets the credit. This can be another one than the causer of the unit's death.
    protected override void OnStart()
    {
        if (Owner.Unit is ComPlayerUnit)
            Owner.OwnerPlayer?.DeathCallback += _onPlayerDeath;
        else
            Owner.Unit?.DeathCallback += _onDeath;
    }

    protected override void OnStop()
    {
        if (Owner.Unit is ComPlayerUnit)
            Owner.OwnerPlayer?.DeathCallback -= _onPlayerDeath;
        else
            Owner.Unit?.DeathCallback -= _onDeath;
    }

    private void TransferTo(Entity? killer)
    {
        if (!IsActive)
            return;

        killer?.Buff.AddBuff(Buff.ResId, killer.SkinId, killer, Buff.Lvl, 0);
        EndBuff();
    }
}

public class BaDeathTransferMeta;
