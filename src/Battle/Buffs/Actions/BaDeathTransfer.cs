namespace Skirmish.Battle;

/// <summary>Passes the buff to the killer of the owner.</summary>
[ResMeta(typeof(BaDeathTransferMeta))]
public sealed class BaDeathTransfer : BuffAction<BaDeathTransferMeta>
{
    private readonly Action<BattlePlayer, BattlePlayer?> _onPlayerDeath;
    private readonly Action<ComGameUnit, Entity?> _onDeath;

    public BaDeathTransfer()
    {
        _onPlayerDeath = (_, killer) => PassTo(killer?.RoleEntity is { Unit.IsAlive: true } role ? role : null);
        _onDeath = (_, causer) => PassTo(causer.GetOwnerUnit()?.Entity);
    }

    // The killer of a player is more precise than the causer of their unit's death.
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

    private void PassTo(Entity? killer)
    {
        if (!IsActive)
            return;

        killer?.Buff.AddBuff(Buff.ResId, killer.SkinId, killer, Buff.Lvl, 0);
        EndBuff();
    }
}

public class BaDeathTransferMeta;
