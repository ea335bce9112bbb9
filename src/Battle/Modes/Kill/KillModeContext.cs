namespace Skirmish.Battle;

/// <summary>Two camps that hunt each other's bounties.</summary>
[GameMode(GameMode.Kill)]
public partial class KillModeContext : GameContext<KillModeConfig>, IScoreMonitor
{
    /// <summary>The dead player, its killer and the bounty.</summary>
    public Action<BattlePlayer, BattlePlayer?, int>? PlayerDeathCallback;
    public Action<Entity>? ArtifactSpawnCallback;

    public Entity? Artifact => throw new NotSupportedException("KillModeContext.Artifact");
    public bool IsOverTime => throw new NotSupportedException("KillModeContext.IsOverTime");

    public int GetCampScore(uint campId) => throw new NotSupportedException("KillModeContext.GetCampScore");
    public void ChangeCampScore(int score, Entity ent) => throw new NotSupportedException("KillModeContext.ChangeCampScore");
}
