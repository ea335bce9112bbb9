/*
 * Controls a monster in the Idle state, where it looks for a reason to fight and otherwise moves
 * about. Each update tries the forced target, the weapon's target and a timed search, and follows
 * the path if all fail. Monsters without a path are moved by a coroutine instead, which starts on
 * entering Idle and must stop on leaving it, or it would disturb the movement in a fight.
 */
namespace Skirmish.Battle;

/// <content>Behaviour without a target.</content>
public partial class ComMonsterUnit
{
    private const int HomeIntervalMs = 500;

    private LogicCoroutine? _idleCoroutine;

    protected override void AiEnterIdle()
    {
        // A monster that does not search for targets must not attack while idle. AiExitIdle lifts
        // the ban under the same condition, so the two must match.
        if (MonsterMeta.TargetFindItvlMs < 1)
            Entity.Abnormity.Add(EntityAbnormityType.ForbidAttack);
        if (MonsterMeta.AvoidBeAttackDist > 0)
            Entity.Abnormity.Add(EntityAbnormityType.AvoidBeAttack);
        if (MonsterMeta.OocBuffId != 0)
            Entity.Buff.AddBuff(MonsterMeta.OocBuffId, Entity.SkinId, Entity, 1, 0);

        RefreshIdleRoutine();
    }

    protected override void AiUpdateIdle()
    {
        // A forced target skips the filter and distance checks that TryFight makes.
        if (LockTarget.Value.IsLiving())
            Fight(LockTarget);
        else if (!TryFight(Entity.WeaponCtrl?.CurrentWeapon?.CurrentTarget) && !TryFindTarget())
            FollowPath();
    }

    protected override void AiExitIdle()
    {
        StopIdleRoutine();
        if (MonsterMeta.OocBuffId != 0)
            Entity.Buff.RemoveBuff(MonsterMeta.OocBuffId, Entity);
        if (MonsterMeta.AvoidBeAttackDist > 0)
            Entity.Abnormity.Remove(EntityAbnormityType.AvoidBeAttack);
        if (MonsterMeta.TargetFindItvlMs < 1)
            Entity.Abnormity.Remove(EntityAbnormityType.ForbidAttack);
    }

    /// <summary>Attacks the enemy if it is close enough.</summary>
    private bool TryFight(Entity? enemy)
    {
        if (enemy == null || !EnenyFilter(enemy))
            return false;

        // Measured to the edge of the enemy. With its center 12 away, a radius of 2 and a limit of
        // 10, it is still close enough.
        var distance = enemy.Transform2D.Pos.Distance(SearchCenter) - enemy.Physics2D!.Radius;
        if (distance > TargetLoseRadius)
            return false;

        Fight(enemy.Unit);
        return true;
    }

    private bool TryFindTarget()
    {
        if (MonsterMeta.TargetFindItvlMs <= 0 || FrameSynchr.CurrentFrame - _lastTargetFindFrame < _findItvlFrames)
            return false;

        // Set before the search, so a search that finds nothing also waits for the full interval.
        _lastTargetFindFrame = FrameSynchr.CurrentFrame;
        if (SearchTarget(SearchCenter) is not { } target)
            return false;

        Fight(target);
        return true;
    }

    private void FollowPath()
    {
        if (_path == null || Move is not { } move)
            return;

        // A loop has no end, so its last node does not count as an arrival.
        if (_path.Loop || !HasArrived(_path))
        {
            move.GridPathMove(_path, PathStopDist, PathRepathDist, false);
            return;
        }

        _path = null;
        move.StopMove();
    }

    /// <summary>
    /// A path without nodes never counts as reached. The tolerance is the monster's radius plus one
    /// half, so a radius of 0.5 allows a distance of 1.
    /// </summary>
    private bool HasArrived(GridPathInfo path) =>
        path.NodeList is [.., var last]
        && Entity.Transform2D.Pos.Distance(last.Center) <= Entity.Physics2D!.Radius + FixedMath.Half;

    /// <summary>Monsters without a path have an idle behaviour of their own.</summary>
    private void RefreshIdleRoutine()
    {
        if (_path != null || Move == null)
        {
            StopIdleRoutine();
            return;
        }

        // Keeps a running coroutine, as a second one would give competing move orders.
        _idleCoroutine ??= Entity.GameContext.StartCoroutine(IdleCoroutine(Move));
    }

    private void StopIdleRoutine()
    {
        Entity.GameContext.StopCoroutine(_idleCoroutine);
        _idleCoroutine = null;
    }

    /// <summary>
    /// Yields the time to wait before the next step. It has no end of its own and runs until
    /// StopIdleRoutine stops it. The flags are read anew in each round, so a change takes effect
    /// after the current wait.
    /// </summary>
    private IEnumerator<int> IdleCoroutine(ComMovement move)
    {
        while (true)
        {
            if (CheckFlag(MonsterAiFlag.MoveAroundBornPos))
            {
                // Close to home no path is requested, so the monster rests between the checks.
                if (Entity.Transform2D.Pos.Distance(BornPos) > PathStopDist)
                    move.PathFindingToTarget(BornPos, PathStopDist, HomeIntervalMs, false);

                yield return HomeIntervalMs;
            }
            else if (CheckFlag(MonsterAiFlag.RandomMove))
            {
                // Alternates between standing for about 2 to 8 seconds and walking for about 1 to
                // 2.
                move.StopMove();
                yield return Entity.GameContext.Random.NextInt(2000, 8000);

                move.AiRandomMove();
                yield return Entity.GameContext.Random.NextInt(1000, 2000);
            }
            else
            {
                yield return 5000;
            }
        }
    }
}
