namespace Skirmish.Battle;

/// <summary>Hens give score to the players who carry them.</summary>
[GameMode(GameMode.RobHens)]
public partial class RobHensModeContext : PlayerScoreContext<RobHensModeConfig>
{
    /// <summary>The hens that are on the map at the start.</summary>
    public readonly List<PoolObjectHandle<Entity>> HensList = [];
    public readonly List<PoolObjectHandle<Entity>> SpecialScoreAreaList = [];

    public override int GetCampScore(uint campId) => Math.Min(ModeCfg.WinScore, base.GetCampScore(campId));

    protected override void OnInitialize()
    {
        PlayerMgr.PlayerDeathCallback += OnPlayerDeath;
        foreach (var entity in EntityMgr.EntityList)
        {
            if (entity.ResID == ModeCfg.ScoreEntResId)
                HensList.Add(entity);
            else if (ModeCfg.SpecialScoreAreaResId.Contains(entity.ResID))
                SpecialScoreAreaList.Add(entity);
        }
    }

    protected override void OnUninitialize() => PlayerMgr.PlayerDeathCallback -= OnPlayerDeath;

    protected override void UpdateGame()
    {
        foreach (var player in PlayerMgr.PlayerList)
        {
            if (player.CtrlEntity is { } carrier && CarriesHen(carrier))
                AddCarryScore(player, carrier);
        }
    }

    protected override bool CheckFinish()
    {
        foreach (var team in PlayerMgr.TeamList)
        {
            if (ScoreOf(team) >= ModeCfg.WinScore)
                return true;
        }
        return base.CheckFinish();
    }

    protected override void AddModeScore()
    {
        foreach (var player in PlayerMgr.PlayerList)
        {
            player.Score += ModeCfg.ScoreToEndScore * player.ModeScore
                + ModeCfg.HensKillScore * player.Stat.ModeStat.RobHens_KillCnt;
        }
    }

    private bool CarriesHen(Entity? entity) =>
        entity?.GetComponent<ComCarryPackage>() is { CurItem: not null } package && package.CurItemResId == ModeCfg.ScoreEntResId;

    // Adds score once for each full interval since the hen was picked up.
    private void AddCarryScore(BattlePlayer player, Entity carrier)
    {
        var elapsedMs = FrameSynchr.CurrentTimeMs - carrier.GetComponent<ComCarryPackage>()!.CarryStartTimeMs;
        var previousMs = elapsedMs - FrameSynchr.MsPerFrame;
        if (previousMs < 0
            || FixedMath.Quotient(elapsedMs, ModeCfg.AddScoreTimeMs) == FixedMath.Quotient(previousMs, ModeCfg.AddScoreTimeMs))
            return;

        var isSpecial = ModeCfg.SpecialScoreBuff != 0 && carrier.Buff.HasBuff(ModeCfg.SpecialScoreBuff);
        var score = isSpecial ? ModeCfg.SpecialScore : ModeCfg.NormalScore;
        player.Stat.ModeScore += score;
        BattleHost.View.Score(carrier, score);
    }

    // The dead player still carries the hen at this time.
    private void OnPlayerDeath(BattlePlayerDeathInfo info)
    {
        if (info.KillerPlayer is { } killer && CarriesHen(info.DeathPlayer.RoleEntity))
            killer.Stat.ModeStat.RobHens_KillCnt++;
    }
}
