using Skirmish.Battle;

namespace Skirmish.Home.Tests;

/// <summary>What a battle brings depends on what was done in it, whoever is there at its end.</summary>
public sealed class JudgeTests : IDisposable
{
    private const uint Score = 400;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("judge");
    private House _house;

    public JudgeTests() => _house = Open();

    private BattleRelay Battle => _house.Home.Battles.Single();

    [Fact]
    public void Whoever_has_fought_most_of_it_is_paid_and_nobody_else()
    {
        string[] names = ["fights", "isCutOffInTheEnd", "isInTheKitchen", "isBackInTheEnd"];
        LightPlayer[] players = [.. names.Select(name => _house.Enter(name))];
        var before = players.Select(Coins).ToList();
        Play(Msg.PVPMODE.Normal, players);
        players[2].IsIdle = true;
        players[3].Leave();
        _house.Run(seconds: 50);
        players[3].SignIn(_house.Home);
        _house.Run(() => players[3].IsUpToDate);
        _house.Run(seconds: 3);
        players[1].Leave();
        _house.Run(seconds: 0.5);

        var battle = Battle;
        battle.EndNow();
        _house.Run(() => battle.IsOver);
        players[1].SignIn(_house.Home);
        _house.Run(seconds: 1);
        Assert.Equal([true, true, false, false], players.Select((player, i) => Coins(player) > before[i]));
    }

    [Fact]
    public void Whoever_runs_away_from_the_league_hears_what_became_of_it_and_has_won_nothing()
    {
        var pip = _house.Enter("pip");
        _house.Home.Store.Get<Account>("pip").Login.Stat.MMR = Score;
        Play(Msg.PVPMODE.ModeRank, pip);
        var battle = Battle;
        pip.Leave();
        _house.Run(() => battle.IsOver, seconds: 120);
        Assert.Equal(Score, Stat.MMR);

        Msg.CSNtfPvpStatus? told = null;
        pip.Lobby.Received += msg => told = msg.Ntf.PvpStatus ?? told;
        pip.SignIn(_house.Home);
        _house.Run(() => told != null);
        Assert.Equal((battle.Id, true), (told!.PvpId, told.IsHook));
        var side = told.CampResult.Camp.First(camp => camp.PlayerStat.Any(stat => stat.Id == "pip"));
        var hasLost = side.WinType == Msg.WINTYPE.Fail;
        Assert.Equal((hasLost, 1u, 0u), (Stat.MMR < Score, Stat.CompetitionCnt, Stat.CompetitionWinCnt));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_battle_goes_on_when_the_house_opens_again(bool comesBack)
    {
        var pip = _house.Enter("pip");
        var tickets = pip.Account!.Ticket.TicketCnt;
        Play(Msg.PVPMODE.Pve, pip);
        _house.Run(seconds: 25);
        var (id, length) = (Battle.Id, Battle.Sequences.Count);
        _house.Dispose();

        _house = Open();
        Assert.Equal(id, Battle.Id);
        Assert.InRange(Battle.Sequences.Count, length - 100, length);
        if (comesBack)
        {
            pip = _house.Enter("pip");
            _house.Run(() => pip.IsUpToDate);
            Battle.EndNow();
        }
        _house.Run(() => _house.Home.Battles.Count == 0, seconds: 300);
        if (!comesBack)
            _house.Enter("pip");
        _house.Run(seconds: 1);
        Assert.Equal((1u, tickets - 1), (Stat.PveCnt, _house.Home.Store.Get<Account>("pip").Login.Ticket.TicketCnt));
        _house.Dispose();

        _house = Open();
        Assert.Empty(_house.Home.Battles);
    }

    public void Dispose()
    {
        _house.Dispose();
        _folder.Delete(recursive: true);
    }

    private Msg.CSDTStat Stat => _house.Home.Store.Get<Account>("pip").Login.Stat;

    private House Open() => new(new Store(Path.Combine(_folder.FullName, "home.db")));

    private uint Coins(LightPlayer player) => _house.Home.Store.Get<Account>(player.Name).Login.Base.Money;

    private void Play(Msg.PVPMODE mode, params LightPlayer[] players)
    {
        foreach (var player in players)
            player.Play(mode);
        _house.Run(() => players.All(player => player.IsUpToDate));
    }
}
