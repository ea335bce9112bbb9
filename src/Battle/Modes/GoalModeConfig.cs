namespace Skirmish.Battle;

/// <summary>What all battles for goals share: their last minute and the time after it.</summary>
public abstract class GoalModeConfig : GameModeConfig
{
    /// <summary>How long before the end every player gets <see cref="KeyTimeBuffId"/>.</summary>
    public int KeyTimeSec = 60;
    [ResId(typeof(BuffRes))] public uint KeyTimeBuffId;

    /// <summary>How long a draw may go on.</summary>
    public int ExtraTimeSec = 60;
    public long Ai_KaPow = 200_000;
}
