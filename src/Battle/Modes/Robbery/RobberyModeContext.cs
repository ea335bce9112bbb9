namespace Skirmish.Battle;

/// <summary>Crystals are spread over the map, and new ones keep appearing.</summary>
[GameMode(GameMode.Robbery)]
public class RobberyModeContext : CrystalRaceContext<RobberyModeConfig>
{
    private const long PopHeight = 2 * FixedMath.One;

    private int _genSmallScoreTimeMs;

    public override Type[] PlayerEntityExtraComs { get; } = [typeof(ComModeScoreAttrModifier)];
    public override object[] PlayerEntityDynMetas => [ModeCfg.AttrModifier];

    protected override int ScoreOf(BattlePlayer player) => player.ValidModeScore;
    protected override int GetAttackPriority(BattlePlayer player) => player.ValidModeScore;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        PlayerMgr.PlayerModeScoreChangeCallback += OnPlayerModeScoreChange;
        var count = Map.Width * Map.Height * ModeCfg.InitDesnity / FixedMath.One;
        for (var i = 0; i < count; i++)
            CreateCrystal();

        // The position is not used, but all clients must draw the same random numbers.
        Map.GetRandomPosOnGround(null);
    }

    protected override void OnUninitialize()
    {
        base.OnUninitialize();
        PlayerMgr.PlayerModeScoreChangeCallback -= OnPlayerModeScoreChange;
    }

    protected override void UpdateGame()
    {
        if (ModeCfg.SmallScoreGenItvlMs < 1)
            return;

        _genSmallScoreTimeMs += FrameSynchr.MsPerFrame;
        if (_genSmallScoreTimeMs < ModeCfg.SmallScoreGenItvlMs)
            return;

        _genSmallScoreTimeMs -= ModeCfg.SmallScoreGenItvlMs;
        if (CreateCrystal() is { } crystal)
            Throw(crystal, PopHeight, Vector2d.Zero);
    }

    protected override void AddModeScore()
    {
        foreach (var player in PlayerMgr.PlayerList)
        {
            player.Score += ModeCfg.CollectScore * player.Stat.GetStatValue(Msg.CONDTYPE.PickCrystal)
                + ModeCfg.FinalScore * player.ValidModeScore;
        }
    }

    private Entity? CreateCrystal()
    {
        var pos = Map.GetRandomPosOnNoneTerrain(null) + Random.NextPosInRadius(FixedMath.Half);
        return EntityMgr.CreateEntity(new() { ResId = ModeCfg.ScoreResId, Pos = pos });
    }

    private void OnPlayerModeScoreChange(BattlePlayer player, int delta)
    {
        if (delta < 1)
            return;

        player.Stat.IncStat(Msg.CONDTYPE.PickCrystal, delta);
        player.Stat.ModeStat.Robbery_MaxScore = Math.Max(player.Stat.ModeStat.Robbery_MaxScore, player.ValidModeScore);
    }
}
