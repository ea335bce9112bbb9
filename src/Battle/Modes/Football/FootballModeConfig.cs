namespace Skirmish.Battle;

public class FootballModeConfig : BallModeConfig
{
    public long KickScore = 100_000;
    public int ScoreBallRecreateDelayMs = 4000;

    /// <summary>An own goal is credited to an attacker who touched the ball within this time before it.</summary>
    public int WuLongCheckTimeMs = 2000;
}
