/*
 * Steers bots by the players' mode scores, which are their bounties. GetGameTargetInfo starts from
 * the base class's target and replaces it when a player rates higher, while RateTarget and
 * GetTeamWinPower use the same scores to rate single targets and whole teams.
 */
namespace Skirmish.Battle;

/// <content>Bots pursue players with high bounties.</content>
public partial class KillModeContext
{
    private const long TargetRadius = 6 * FixedMath.One;

    public override bool WantsFights => true;

    /// <summary>The player with the highest bounty. Team mates count half, and the bot guards them.</summary>
    public override bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        base.GetGameTargetInfo(srcEnt, out targetEnt, out radius, out priority);
        foreach (var player in PlayerMgr.PlayerList)
        {
            if (player.RoleEntity == srcEnt || !CanBeTarget(player.CtrlEntity))
                continue;

            // A team mate with 8 and an enemy with 3 both give 4, and the one earlier in the list
            // is kept. The added 1 lets an enemy without a bounty still count.
            var value = player.CampId == srcEnt.CampId ? player.ModeScore / 2 : player.ModeScore + 1;
            if (value <= priority)
                continue;

            priority = value;
            targetEnt = player.RoleEntity;
            radius = TargetRadius;
        }

        return priority > 0;
    }

    public override long GetTeamWinPower(BattleTeam team)
    {
        // Points already won weigh double: a camp score of 5 with bounties of 3 and 2 gives 15.
        var power = 2L * GetCampScore(team.CampId);
        foreach (var player in team.PlayerList)
            power += player.ModeScore;
        return power;
    }

    protected override int RateTarget(Entity srcEnt, Entity targetEnt) =>
        targetEnt is { Unit: ComPlayerUnit, OwnerPlayer: { } player } ? player.ModeScore : 1;

    private static bool CanBeTarget(Entity? entity) =>
        entity is { Unit.IsAlive: true } && !entity.Abnormity.Check(EntityAbnormityType.ForbidInteraction);
}
