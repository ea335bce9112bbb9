namespace Skirmish.Battle;

/// <summary>Gathers skills and supplies, fights, and stays inside the safe area.</summary>
public partial class AiPlayerSurvival : AiPlayerCommon
{
    private const long WanderRadius = 15 * FixedMath.One;
    private const long MinAreaRadius = 2 * FixedMath.One;
    // In percent, see GetSafeFactor. At the first value, the bot starts to move to the next safe area. At the second, it stops.
    private const int MinSafeFactor = 9;
    private const int TargetSafeFactor = 25;
    private const int MaxItvlMs = 15_000;

    private SurvivalModeContext Mode => (SurvivalModeContext)Context;

    protected override void EnterIdle()
    {
    }

    protected override void ExitIdle()
    {
    }

    protected override void UpdateIdle()
    {
        if (TryEnterAttack(-1) || TryEnterRecover(-1) || TryEnterCollection(-1) || TryEnterGamePlay(-1))
            return;

        UserModeSkill();
        var itvlMs = Move.Speed > 0 ? (int)Math.Min(WanderRadius * 1000 / Move.Speed, MaxItvlMs) : MaxItvlMs;
        Move.RandomTargetMove(WanderRadius, itvlMs, true);
        AutoAttack();
    }

    /// <summary>Interrupts any other activity if the bot is outside the safe area or near its edge.</summary>
    protected override bool TryEnterGamePlay(int minPriority)
    {
        if (Mode.GetSafeFactor(Pos) > MinSafeFactor)
            return false;

        ChangeState(PlayerAiState.GamePlay);
        return true;
    }

    protected override void UpdateGamePlay()
    {
        if (Mode.GetSafeFactor(Pos) < TargetSafeFactor)
            Move.PathFindingToTarget(Mode.DestCenter, MinAreaRadius, 3000, true);
        else if (!TryEnterAttack(-1) && !TryEnterRecover(-1) && !TryEnterCollection(-1))
            ChangeState(PlayerAiState.Idle);
    }
}
