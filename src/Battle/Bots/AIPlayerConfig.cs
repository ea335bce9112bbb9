namespace Skirmish.Battle;

/// <summary>How bots behave, depending on their level. Times are in milliseconds, unless noted otherwise.</summary>
public class AIPlayerConfig
{
    public long ViewDistanceExt = 5_000_000;

    /// <summary>In frames.</summary>
    public AiValueWithFactor AiFreshItvl = new(8, -8);

    /// <summary>In frames.</summary>
    public AiValueRange RanodmMoveTime = new(500, 1000);
    public AiValueWithFactor TargetRefreshTime = new(1500, -1000);
    public AiValueWithFactor AutoAttackRefreshTime = new(500, -300);
    public AiValueWithFactor AttackRefreshTime = new(1500, -1300);
    public AiValueWithFactor RecoverRefreshTime = new(3500, -2000);
    public AiValueWithFactor CollectionRefreshTime = new(3500, -2000);
    public AiValueWithFactor PatrolAroundRefreshTime = new(1500, -1250);
    public AiValueWithFactor MoveRefreshTime = new(2000, -1500);
    public AiValueWithFactor MoveDynRefreshTime = new(1000, -700);

    /// <summary>Number of updates in which a skill could be cast before the bot casts its first one.</summary>
    public AiValueWithFactor SkillCastItvl = new(50, -50);
}
