namespace Skirmish.Battle;

/// <summary>
/// Two camps hunt each other's players for their bounties. A player's bounty is their mode score. It grows with each kill, and the other
/// camp gets it when the player dies.
/// </summary>
[GameMode(GameMode.Kill)]
public partial class KillModeContext : CampScoreContext<KillModeConfig>
{
    /// <summary>Raised with the dead player, the killer and the bounty.</summary>
    public Action<BattlePlayer, BattlePlayer, int>? PlayerDeathCallback;
    public Action<Entity>? ArtifactSpawnCallback;

    private readonly EntityCreateInfo _nextArtifact = new();
    private PoolObjectHandle<Entity> _artifact;

    public Entity? Artifact => _artifact.Value;

    /// <summary>Keeps the role entity for the revival. The player's role does not change.</summary>
    public override bool ProcessPlayerUnitDieEnd(ComPlayerUnit? unit)
    {
        if (unit?.Entity.OwnerPlayer is { } player)
            AddToRevivePlayer(player, GetPlayerReviveTimeMs(player));
        return false;
    }

    protected override void OnInitialize()
    {
        _artifact = null;
        PlayerMgr.PlayerDeathCallback += OnPlayerDeath;
    }

    protected override void OnUninitialize() => PlayerMgr.PlayerDeathCallback -= OnPlayerDeath;

    protected override void OnPlayerCreate(BattlePlayer player) => player.ChangeModeScore(1);

    protected override void UpdateGame()
    {
        // Artifacts are only needed if there is more than one team.
        var isWanted = !_artifact.HasValue && PlayerMgr.TeamList.Count > 1 && ModeCfg.ArtifactId.Length > 0;
        if (isWanted && FrameSynchr.CurrentTimeMs >= ModeCfg.ArtifactItvlMs)
            SpawnArtifact();

        foreach (var player in PlayerMgr.PlayerList)
        {
            if (player.RoleEntity?.GetComponent<ComCarryPackage>() is { } package && package.CurItem.IsValidCom())
                player.Stat.ModeStat.Kill_CarryTimeMs += FrameSynchr.MsPerFrame;
        }
    }

    public override void Warmup(GameCreateInfo info)
    {
        base.Warmup(info);
        foreach (var id in ModeCfg.ArtifactId)
            Warmupper.WarmupEntity(id, 0);
    }

    /// <summary>
    /// After the time limit, the first camp that takes the lead wins. The battle ends after the extra time, even in a draw.
    /// </summary>
    protected override bool CheckFinish() => IsTimeUpWith(ModeCfg.ExtraTimeSec);

    protected override void AddModeScore()
    {
        foreach (var player in PlayerMgr.PlayerList)
            player.Score += player.Stat.ModeStat.Kill_GainScore * ModeCfg.KillScoreRatio;
    }

    private void OnPlayerDeath(BattlePlayerDeathInfo info)
    {
        if (info.KillerPlayer is not { } killer)
            return;

        var victim = info.DeathPlayer;
        var bounty = victim.ModeScore;

        // The bounty goes to the camp that opposes the victim, regardless of the killer's camp.
        ScoreOf(GameCommon.OtherCamp(victim.CampId)) += bounty;
        victim.ChangeModeScore(1 - bounty);
        if (killer.ModeScore < ModeCfg.MaxScore)
            killer.ChangeModeScore(1);

        killer.Stat.ModeStat.Kill_GainScore += bounty;
        PlayerDeathCallback.Raise(victim, killer, bounty);
    }

    private void SpawnArtifact()
    {
        _nextArtifact.ResId = ModeCfg.ArtifactId[Random.NextInt(ModeCfg.ArtifactId.Length)];
        _nextArtifact.Pos = Map.GetRandomPosOnGroundNoDanger();
        if (EntityMgr.CreateEntity(_nextArtifact) is not { } artifact)
            return;

        _artifact = artifact;
        ArtifactSpawnCallback.Raise(artifact);
    }
}
