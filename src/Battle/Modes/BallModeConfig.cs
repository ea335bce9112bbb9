namespace Skirmish.Battle;

/// <summary>What all ball games share.</summary>
public abstract class BallModeConfig : GoalModeConfig
{
    /// <summary>The map holds one of them for each camp.</summary>
    [ResId(typeof(EntityRes))] public uint GoalResId;
    [ResId(typeof(EntityRes))] public uint BallResId;
    public string ScoreEffect = "";
    public long GoalScore = 30_000_000;

    /// <summary>When a new ball comes after one was lost.</summary>
    public int BallRecreateDelayMs = 2000;
}
