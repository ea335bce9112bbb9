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
        if (Context is not FlagModeContext mode || mode.GetFlag(Entity.CampId) is not { } ownFlag)
            return;

        if (target.DirectOwner is not { } carrier)
        {
            // If the flag of the bot's team was stolen and is nearer than the enemy's, the bot chases the thief.
            if (ownFlag.DirectOwner != null && DistanceTo(ownFlag) < DistanceTo(target))
                ChaseFlag(ownFlag);
            else
                GoTo(target);
        }
        else if (carrier == Entity)
            BringHome(mode, ownFlag);
        else if (ownFlag.DirectOwner is { } thief && ShouldChaseFlag(target, carrier, ownFlag, thief))
            ChaseFlag(ownFlag);
        else
            Patrol(target, 4, 8, MoveDynItvlMs);
    }

    // A captured flag only counts while the team's own flag is in its base.
    private void BringHome(FlagModeContext mode, Entity ownFlag)
    {
        if (ownFlag.DirectOwner is not { } thief)
            GoTo(ownFlag);
        else if (Health > FixedMath.Half && Health > HealthOf(thief))
            ChaseFlag(ownFlag);
        else if (mode.GetFlagBase(Entity.CampId)?.Entity is { } home)
            Patrol(home, 0, 8, PatrolItvlMs);
    }

    private bool ShouldChaseFlag(Entity flag, Entity carrier, Entity ownFlag, Entity thief)
    {
        var (toFlag, toOwn) = (DistanceTo(flag), DistanceTo(ownFlag));
        if (toFlag < toOwn)
            return false;

        return toOwn <= toFlag / 2 || HealthOf(carrier) >= HealthOf(thief);
    }

    private void GoTo(Entity flag) => Move.PathFindingToTarget(flag, PickUpDist, MoveItvlMs, MoveDynItvlMs, true);

    private void ChaseFlag(Entity ownFlag) => Patrol(ownFlag, 0, 5, PatrolItvlMs);

    private void Patrol(Entity target, int minDist, int maxDist, int itvlMs) =>
        Move.PatrolAround(target, minDist * FixedMath.One, maxDist * FixedMath.One, itvlMs, true);

    private long DistanceTo(Entity entity) => entity.Transform2D.Pos.Distance(Pos);

    private static long HealthOf(Entity entity) => entity.Attr.GetAttrRatio(AttrType.Hp);
}
