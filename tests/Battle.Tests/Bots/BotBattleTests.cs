namespace Skirmish.Battle.Tests;

public sealed class BotBattleTests
{
    private const uint PottingYard = 1001;

    /// <summary>The real map and the real roles, three computer players a side, until the rules end it.</summary>
    [Fact]
    public void Computer_players_fight_with_all_they_have_and_the_same_way_twice()
    {
        Localization.CreateInstance();
        var (hash, players) = Play(3);

        Assert.Equal(Play(3).Hash, hash);
        Assert.InRange(players.Sum(player => player.Kills), 10, 60);
        Assert.All(players, player => Assert.True(player.Skills > 0, $"player {player.Id} used no skill"));
    }

    private static (ulong Hash, List<(uint Id, int Kills, int Skills)> Players) Play(uint seed)
    {
        var info = GameCreateInfo.CreateSinglePlayer(seed, PottingYard, 6, 4);
        foreach (var player in info.PlayerDatas)
            player.IsComputer = true;

        var context = GameContext.Create(info.MapConfig.Mode);
        context.Initialize(info);
        context.Start();
        context.FrameSynchr.Advance(float.MaxValue, 200 * 25);

        Assert.True(context.Finished);
        var hash = StateHash.Of(context);
        var players = context.PlayerMgr.PlayerList
            .Select(player => (player.ID, player.Stat.KillNumber, player.Stat.SkillCastlCnt)).ToList();
        context.Stop();
        context.Uninitialize();
        return (hash, players);
    }
}
