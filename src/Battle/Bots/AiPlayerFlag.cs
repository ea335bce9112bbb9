namespace Skirmish.Battle;

/// <summary>Carries the enemy's flag home, protects a team mate who has it, and chases the carrier of its own flag.</summary>
public class AiPlayerFlag : AiPlayerCommon
{
    private const long PickUpDist = FixedMath.One / 100;
    private const int MoveItvlMs = 2000;
    private const int MoveDynItvlMs = 1200;
    private const int PatrolItvlMs = 1000;

    protected override void DealWithGameTarget(Entity target)
    {
        if (Context is not FlagModeContext mode || mode.GetFlag(Entity.CampId) is not { } own)
            return;

        if (target.DirectOwner is not { } carrier)
        {
            // If the flag of the bot's team was stolen and is nearer than the enemy's, the bot chases the thief.
            if (own.DirectOwner != null && DistanceTo(own) < DistanceTo(target))
                ChaseFlag(own);
            else
                GoTo(target);
        }
        else if (carrier == Entity)
            BringHome(mode, own);
        else if (own.DirectOwner is { } thief && ShouldChaseFlag(target, carrier, own, thief))
            ChaseFlag(own);
        else
            Patrol(target, 4, 8, MoveDynItvlMs);
    }

    // A captured flag only counts while the team's own flag is in its base.
    private void BringHome(FlagModeContext mode, Entity own)
    {
        if (own.DirectOwner is not { } thief)
            GoTo(own);
        else if (Health > FixedMath.Half && Health > HealthOf(thief))
            ChaseFlag(own);
        else if (mode.GetFlagBase(Entity.CampId)?.Entity is { } home)
            Patrol(home, 0, 8, PatrolItvlMs);
    }

    private bool ShouldChaseFlag(Entity flag, Entity carrier, Entity own, Entity thief)
    {
        var (toFlag, toOwn) = (DistanceTo(flag), DistanceTo(own));
        if (toFlag < toOwn)
            return false;

        return toOwn <= toFlag / 2 || HealthOf(carrier) >= HealthOf(thief);
    }

    private void GoTo(Entity flag) => Move.PathFindingToTarget(flag, PickUpDist, MoveItvlMs, MoveDynItvlMs, true);

    private void ChaseFlag(Entity own) => Patrol(own, 0, 5, PatrolItvlMs);

    private void Patrol(Entity around, int near, int far, int itvlMs) =>
        Move.PatrolAround(around, near * FixedMath.One, far * FixedMath.One, itvlMs, true);

    private long DistanceTo(Entity entity) => entity.Transform2D.Pos.Distance(Pos);

    private static long HealthOf(Entity entity) => entity.Attr.GetAttrRatio(AttrType.Hp);
}
