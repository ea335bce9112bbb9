/*
 * Finds the team by the camp of the carrier, not of the source, and calls the inherited AddTo for
 * each living role, so IncLvl and Level work as in FnAddBuff.
 */
namespace Skirmish.Battle;

/// <summary>Adds a buff to all living roles of the target's team.</summary>
[ResMeta(typeof(FnAddTeamBuffMeta))]
public sealed class FnAddTeamBuff : BuffFunction<FnAddTeamBuffMeta>
{
    protected override bool Exec(FnAddTeamBuffMeta meta, Entity source, Entity carrier)
    {
        if (carrier.GameContext.PlayerMgr.GetTeam(carrier.CampId) is not { } team)
            return false;

        foreach (var player in team.PlayerList)
        {
            if (player.RoleEntity is { Unit.IsAlive: true } role)
                meta.AddTo(role, source);
        }

        // True even if no role was alive.
        return true;
    }

    protected override void Warmup(FnAddTeamBuffMeta meta, uint skinId) => Warmupper.WarmupBuff(meta.BuffResId, skinId);
}

public class FnAddTeamBuffMeta : FnAddBuffMeta;
