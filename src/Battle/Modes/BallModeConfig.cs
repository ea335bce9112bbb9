namespace Skirmish.Battle;

/// <summary>Settings that all ball modes share.</summary>
public abstract class BallModeConfig : GoalModeConfig
{
    /// <summary>The entity record of the goals. The map has one goal for each camp.</summary>
    [ResId(typeof(EntityRes))] public uint GoalResId;
    [ResId(typeof(EntityRes))] public uint BallResId;
    public string ScoreEffect = "";
    public long GoalScore = 30_000_000;

    /// <summary>Delay until a lost ball is replaced.</summary>
    public int BallRecreateDelayMs = 2000;
}
