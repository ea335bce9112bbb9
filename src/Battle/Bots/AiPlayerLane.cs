/*
 * Turns a lane into a point to hold: a subclass supplies the camp states and the position, and
 * RefreshGameTargetInfo stores the point with a radius and a priority. TryEnterGamePlay and
 * UpdateGamePlay refresh it once its interval has passed, then weigh its priority against other
 * activities or patrol around it. Talents are handled apart from this, in Update, whatever the
 * state.
 */
namespace Skirmish.Battle;

/// <summary>Holds a position on its assigned lane, and chooses talents.</summary>
public abstract class AiPlayerLane : AiPlayerCommon
{
    private const long DashDist = 8 * FixedMath.One;
    private const long PriorityStep = 5 * FixedMath.One;
    private const int MaxPriority = 20;

    private ComTalent? _talent;

    protected abstract CampStateInfo[] CampStates { get; }

    public override void Update()
    {
        base.Update();
        if (_talent != null && Player.IsComputer && _talent.ChoosedLvl < _talent.ValidLvl)
            _talent.RandomChooseTalent();
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        // Scripts are pooled, so this lookup also replaces the component of the former entity.
        _talent = Entity.GetComponent<ComTalent>();
    }

    /// <summary>The position to hold on the lane, and the maximum distance to it.</summary>
    protected abstract (Vector2d Pos, long Radius) GetLanePosition(SoldierLineInfo line, int index);

    /// <summary>The target is a position, not an entity.</summary>
    protected override void RefreshGameTargetInfo()
    {
        var lines = CampStates[Entity.CampId - 1].Lines;
        var index = 0;
        while (index < lines.Count && !lines[index].DestPlayers.Contains(Player))
            index++;

        // Used when no lane lists the player. Without an enemy base, the last target position
        // stays.
        var enemyBase = (Context as IBaseInfoMonitor)?.GetCampBaseEntity(GameCommon.OtherCamp(Entity.CampId))?.Transform2D.Pos
            ?? CurrentGameTargetPos;
        var (pos, radius) = index < lines.Count ? GetLanePosition(lines[index], index) : (enemyBase, GetRadius());
        // Nearer positions matter more: 32 units away gives 20 - 6 = 14. From 100 units on it is
        // 0, which still beats the -1 that UpdateIdle passes.
        SetGameTargetPos(pos, radius, (int)Math.Max(0, MaxPriority - pos.Distance(Pos) / PriorityStep));
    }

    protected virtual long GetRadius() => 6 * FixedMath.One;

    protected override bool TryEnterGamePlay(int minPriority)
    {
        RefreshTargetIfNeeded();
        if (minPriority >= GameTargetPriority)
            return false;

        ChangeState(PlayerAiState.GamePlay);
        return true;
    }

    protected override void UpdateGamePlay()
    {
        RefreshTargetIfNeeded();
        if (TryEnterAttack(GameTargetPriority) || TryEnterRecover(GameTargetPriority))
            return;

        AutoAttack();
        UserModeSkill();
        HoldPosition();
    }

    private void RefreshTargetIfNeeded()
    {
        if (HasPassed(GameTargetRefreshTime, Config.TargetRefreshTime))
            RefreshGameTargetInfo();
    }

    private void HoldPosition()
    {
        if (CheckCanCastSkill())
        {
            var dir = CurrentGameTargetPos - Pos;
            // Normalize returns the former length, so the skill is only tried more than 8 units
            // away.
            if (dir.Normalize() > DashDist)
                TryCastSkill(false, dir, SkillUsage.Dart);
        }
        Move.PatrolAround(
            CurrentGameTargetPos, GameTargetRadius * 2 / 3, GameTargetRadius, Config.PatrolAroundRefreshTime.GetVal(Level), Level > 5);
    }
}
