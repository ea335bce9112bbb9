namespace Skirmish.Battle;

public class FootballModeConfig : BallModeConfig
{
    public long KickScore = 100_000;
    public int ScoreBallRecreateDelayMs = 4000;

    /// <summary>Whoever touched the ball so long before an own goal of the others is credited with it.</summary>
    public int WuLongCheckTimeMs = 2000;
}
