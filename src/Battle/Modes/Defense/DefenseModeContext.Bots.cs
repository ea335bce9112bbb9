/*
 * Sends bots to the nearest downed player, and reports no target when nobody is down. Radius and
 * priority are filled in either way, so only the result and the entity tell whether there is a
 * target.
 */
namespace Skirmish.Battle;

/// <content>Bots help downed players.</content>
public partial class DefenseModeContext
{
    private const long HelpRadius = FixedMath.Half;

    // Higher than the priority of any monster that is not nearly dead.
    private const int HelpPriority = 30;

    public override bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        (targetEnt, radius, priority) = (null, HelpRadius, HelpPriority);
        var nearest = long.MaxValue;
        foreach (var player in PlayerMgr.PlayerList)
        {
            // Downed means having no living role but a temporary entity, which
            // ProcessPlayerUnitDieEnd creates.
            if (player.RoleEntity is { Unit.IsAlive: true } || player.TmpCtrlEntity is not { } downedPlayer)
                continue;

            var distance = downedPlayer.Transform2D.Pos.FastDistance(srcEnt.Transform2D.Pos);
            if (distance < nearest)
                (nearest, targetEnt) = (distance, downedPlayer);
        }
        return targetEnt != null;
    }
}
