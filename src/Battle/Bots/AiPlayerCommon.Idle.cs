namespace Skirmish.Battle;

/// <content>Waiting at the spawn area, and wandering.</content>
public partial class AiPlayerCommon
{
    private LogicCoroutine? _idleLc;

    private BornPoint? LockedBornPoint => Context.Map.GetBornPoint(Entity.CampId) is { Locked: true } bornPoint ? bornPoint : null;

    protected override void EnterIdle()
    {
        if (LockedBornPoint != null)
            _idleLc = Context.StartCoroutine(WaitAtBornPoint());
    }

    protected override void ExitIdle()
    {
        Context.StopCoroutine(_idleLc);
        _idleLc = null;
    }

    protected override void UpdateIdle()
    {
        if (_idleLc is { Active: true })
            return;

        if (TryEnterAttack(-1) || TryEnterRecover(-1) || TryEnterCollection(-1) || TryEnterGamePlay(-1))
            return;

        UserModeSkill();
        Move.RandomMove(FixedMath.Pi, Config.RanodmMoveTime.Min, Config.RanodmMoveTime.Max, -300, 500, true);
        AutoAttack();
    }

    /// <summary>Waits behind the locked gate and leaves shortly before it opens.</summary>
    private IEnumerator<int> WaitAtBornPoint()
    {
        if (LockedBornPoint is not { } bornPoint)
            yield break;

        var random = Context.Random;
        var lockedMs = bornPoint.UnlockCountDownMs;
        // Bots that leave too early crowd in a corner behind the gate.
        var leadMs = Math.Min(random.NextInt(500, 4000), lockedMs / 5);
        var waitMs = lockedMs - leadMs;
        // One in five bots walks around and casts a skill, the others stand still.
        if (waitMs > 0 && random.NextInt(1000) <= 200)
        {
            RefreshGameTargetInfo();
            var standMs = random.NextInt(waitMs / 3);
            yield return standMs;

            Move.RandomMove(FixedMath.Pi, 300, 100, -300, 500, true);
            var walkMs = random.NextInt(waitMs / 3);
            yield return walkMs;

            TryCastSkill(true, random.NextPosInRadius(0, FixedMath.One), SkillUsage.All);
            yield return waitMs - standMs - walkMs;
        }
        else if (waitMs > 0)
        {
            yield return waitMs;
        }

        // Some bots leave up to two seconds late. The others walk to the target of the mode, or to the gate.
        if (random.NextInt(10000) <= 1500)
            yield return random.NextInt(2000);
        else if (CurrentGameTarget is { } target)
            Move.PathFindingToTarget(target, FixedMath.One, 5000, 1000, false);
        else
            Move.PathFindingToTarget(bornPoint.Info.Pos, FixedMath.One, 1000, false);

        yield return leadMs;
    }
}
