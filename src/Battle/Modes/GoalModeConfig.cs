namespace Skirmish.Battle;

/// <summary>Settings that all modes with goals share.</summary>
public abstract class GoalModeConfig : GameModeConfig
{
    /// <summary>When this much time is left, every player gets <see cref="KeyTimeBuffId"/>.</summary>
    public int KeyTimeSec = 60;
    [ResId(typeof(BuffRes))] public uint KeyTimeBuffId;

    /// <summary>The maximum extra time in a draw.</summary>
    public int ExtraTimeSec = 60;
    public long Ai_KaPow = 200_000;
}
