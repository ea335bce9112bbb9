namespace Skirmish.Backend.Tests;

public sealed class ProgressTests
{
    private const int Costume = 970, Bell = 2;

    /// <summary>
    /// A battle with two costume buffs and one speed buff, 30 seconds at the bell after 20 in an earlier battle, and seven kills with a
    /// streak of three.
    /// </summary>
    [Theory]
    [InlineData(Msg.CONDTYPE.GetBuff, new[] { 9, Costume, 0 }, 4, 6)]
    [InlineData(Msg.CONDTYPE.GetBuff, new[] { 9 }, 4, 7)]
    [InlineData(Msg.CONDTYPE.GetBuff, new[] { 9, 1 }, 4, 4)]
    [InlineData(Msg.CONDTYPE.AreaOccupy, new[] { 40, Bell }, 20, 30)]
    [InlineData(Msg.CONDTYPE.EscapeMvpZeroThreeLevelSkill, new[] { 1 }, 0, 0)]
    [InlineData(Msg.CONDTYPE.StreakKill, new[] { 9 }, 2, 3)]
    [InlineData(Msg.CONDTYPE.ModeKill, new[] { 9, 0, 15 }, 2, 2)]
    [InlineData(Msg.CONDTYPE.ModeKill, new[] { 9, 0, 10 }, 2, 7)]
    [InlineData(Msg.CONDTYPE.ModeKill, new[] { 5 }, 8, 5)]
    public void Progress_is_counted_for_the_requested_parameter(Msg.CONDTYPE type, int[] para, uint before, uint after)
    {
        var stat = new Msg.CSDTPvpPlayerStat
        {
            KillNum = 7, MaxKillStreakNum = 3, OtherStat1 = { [(uint)Msg.CONDTYPE.EscapeMvpZeroThreeLevelSkill] = 1 },
        };
        stat.OtherStat2[(uint)Msg.CONDTYPE.GetBuff] = new() { Map = { [Costume] = 2, [1101] = 1 } };
        stat.OtherStat2[(uint)Msg.CONDTYPE.AreaOccupy] = new() { Map = { [Bell] = 30 } };
        var outcome = new BattleOutcome(
            Msg.PVPMODE.ModeMain, default, new() { WinType = Msg.WINTYPE.Win }, stat, WasAway: false, IsFirstWin: false);

        var cond = new Msg.Cond { Type = type };
        cond.Para.AddRange(para);
        Assert.Equal(after, ProgressEvent.OfBattle(outcome).Advance(cond, before));
    }

    /// <summary>Won by a player who is the MVP in modes that have titles.</summary>
    [Theory]
    [InlineData(Msg.PVPMODE.Normal, true, 1)]
    [InlineData(Msg.PVPMODE.Moba, false, 0)]
    [InlineData(Msg.PVPMODE.ModeEscapeKill, false, 1)]
    [InlineData(Msg.PVPMODE.Custom, true, 0)]
    [InlineData(Msg.PVPMODE.MobaCustom, true, 0)]
    public void Being_the_mvp_counts_in_all_modes_except_casual_ones(Msg.PVPMODE mode, bool hasTitle, uint counted)
    {
        const uint Best = 3;
        using var host = new TestHost();
        host.LogIn("pip");
        var tasks = host.Server.Store.Get<Account>("pip").Login.Activity.Groups[21].Items;
        var stat = new Msg.CSDTPvpPlayerStat { Id = "pip" };
        if (hasTitle)
            stat.TitleIds[1] = 1;
        var camp = new Msg.CSDTCampData { WinType = Msg.WINTYPE.Win, PlayerStat = { stat } };
        Settlement.Settle(host.Server, "pip", new(mode, default, camp, stat, WasAway: false, IsFirstWin: false));
        Assert.Equal(counted, tasks[Best].Progress);
    }

    [Fact]
    public void Guides_are_rewarded_once_if_at_all()
    {
        using var host = new TestHost();
        host.LogIn("pip");
        var player = host.Server.Find("pip")!;
        uint[] finished = [1, 1, 4];
        Assert.Equal([1, 0, 0], finished.Select(guide => Lessons.Finish(player, new() { GuidId = guide }).Awards.Count));
        Assert.Throws<RequestRejectedException>(() => Lessons.Finish(player, new() { GuidId = 999 }));
        Assert.Equal([1u, 4u], player.Login.Extra.Guids);
    }

    [Fact]
    public void A_new_account_has_no_completed_achievements()
    {
        using var host = new TestHost();
        var achievements = host.LogIn("pip").Account!.Achievement.Achievements;
        Assert.Empty(
            from row in Tables.Achievements.Datas
            where achievements.Single(achievement => achievement.Id == row.Id).CurrTaskProgress >= row.Cond.Para[0]
            select row.Desc);
    }
}
