namespace Skirmish.Battle;

public class RugbyModeConfig : BallModeConfig
{
    /// <summary>Shown on the enemy's goal for the carrier of the ball.</summary>
    public string DeliverTipsRes = "";
    public long RugbyKillScore = 700_000;
    public long HoldTimeScore = 20_000;
}
