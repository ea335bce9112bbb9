namespace Skirmish.Home.Tests;

public sealed class DeedTests
{
    private const int Costume = 970, Bell = 2;

    /// <summary>Twice in costume and once with quick feet; 30 seconds at the bell, after 20 in an earlier battle; seven sent to bed, three of them in a row.</summary>
    [Theory]
    [InlineData(Msg.CONDTYPE.GetBuff, new[] { 9, Costume, 0 }, 4, 6)]
    [InlineData(Msg.CONDTYPE.GetBuff, new[] { 9 }, 4, 7)]
    [InlineData(Msg.CONDTYPE.GetBuff, new[] { 9, 1 }, 4, 4)]
    [InlineData(Msg.CONDTYPE.AreaOccupy, new[] { 40, Bell }, 20, 30)]
    [InlineData(Msg.CONDTYPE.EscapeMvpZeroThreeLevelSkill, new[] { 1 }, 0, 0)]
    [InlineData(Msg.CONDTYPE.StreakKill, new[] { 9 }, 2, 3)]
    [InlineData(Msg.CONDTYPE.ModeKill, new[] { 9, 0, 15 }, 2, 2)]
    [InlineData(Msg.CONDTYPE.ModeKill, new[] { 9, 0, 10 }, 2, 7)]
    public void What_is_counted_by_parts_counts_for_the_part_that_is_asked_for(Msg.CONDTYPE type, int[] asked, uint before, uint after)
    {
        var stat = new Msg.CSDTPvpPlayerStat { KillNum = 7, MaxKillStreakNum = 3, OtherStat1 = { [(uint)Msg.CONDTYPE.EscapeMvpZeroThreeLevelSkill] = 1 } };
        stat.OtherStat2[(uint)Msg.CONDTYPE.GetBuff] = new() { Map = { [Costume] = 2, [1101] = 1 } };
        stat.OtherStat2[(uint)Msg.CONDTYPE.AreaOccupy] = new() { Map = { [Bell] = 30 } };
        var fight = new BattleOutcome(Msg.PVPMODE.ModeMain, default, new() { WinType = Msg.WINTYPE.Win }, stat, WasAway: false, IsFirstWin: false);

        var cond = new Msg.Cond { Type = type };
        cond.Para.AddRange(asked);
        Assert.Equal(after, ProgressEvent.OfBattle(fight).Advance(cond, before));
    }

    /// <summary>Won by somebody who would be the best of it, where there are titles.</summary>
    [Theory]
    [InlineData(Msg.PVPMODE.Normal, true, 1)]
    [InlineData(Msg.PVPMODE.Moba, false, 0)]
    [InlineData(Msg.PVPMODE.ModeEscapeKill, false, 1)]
    [InlineData(Msg.PVPMODE.Custom, true, 0)]
    [InlineData(Msg.PVPMODE.MobaCustom, true, 0)]
    public void To_be_the_best_counts_in_every_game_that_is_not_only_for_fun(Msg.PVPMODE mode, bool hasTitle, uint counted)
    {
        const uint Best = 3;
        using var house = new House();
        house.Enter("pip");
        var tasks = house.Home.Store.Get<Account>("pip").Login.Activity.Groups[21].Items;
        var stat = new Msg.CSDTPvpPlayerStat { Id = "pip" };
        if (hasTitle)
            stat.TitleIds[1] = 1;
        var camp = new Msg.CSDTCampData { WinType = Msg.WINTYPE.Win, PlayerStat = { stat } };
        Settlement.Settle(house.Home, "pip", new(mode, default, camp, stat, WasAway: false, IsFirstWin: false));
        Assert.Equal(counted, tasks[Best].Progress);
    }

    [Fact]
    public void Nobody_finds_a_feat_done_before_he_has_done_anything()
    {
        using var house = new House();
        var feats = house.Enter("pip").Account!.Achievement.Achievements;
        Assert.Empty(Tables.Achievements.Datas.Where(row => feats.Single(feat => feat.Id == row.Id).CurrTaskProgress >= row.Cond.Para[0]).Select(row => row.Desc));
    }
}
