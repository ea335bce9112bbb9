/*
 * Finds the team through the camp of the selected entity and runs the functions with each player's
 * role entity as the target. It fails if the entity or team is missing, but not if no role
 * qualifies.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions on the roles of a team.</summary>
[ResMeta(typeof(FnGetTeamRolesMeta))]
public sealed class FnGetTeamRoles : Function<FnGetTeamRolesMeta>
{
    protected override bool Exec(FnGetTeamRolesMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Target, executor, target) is not { } entity
            || context.PlayerMgr.GetTeam(entity.CampId) is not { } team)
        {
            return false;
        }

        foreach (var player in team.PlayerList)
        {
            // Players without a role entity are skipped. With CheckAlive, a role without a unit
            // part is left out like a dead one.
            if (player.RoleEntity is { } role && (!meta.CheckAlive || role.Unit is { IsAlive: true }))
                FunctionManager.ExecFunction(meta.Funcs, context, executor, role);
        }

        return true;
    }

    protected override void Warmup(FnGetTeamRolesMeta meta, uint skinId) => Warmupper.WarmupFunction(meta.Funcs, skinId);
}

public class FnGetTeamRolesMeta
{
    /// <summary>An entity of the team.</summary>
    public EntitySelection Target = EntitySelection.Target;
    public bool CheckAlive;
    public FunctionRes[] Funcs = [];
}
