using Google.Protobuf;
using Skirmish.Transport;

namespace Skirmish.Backend.Tests;

/// <summary>Teams of friends: their requests, and the notifications of all members.</summary>
public sealed class TeamTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly HeadlessPlayer _pip, _dusty;
    private readonly Recorder _recorder = new();

    public TeamTests()
    {
        (_pip, _dusty) = (_host.LogIn("pip"), _host.LogIn("dusty"));
        _dusty.Lobby.Received += _recorder.Record;
    }

    private Team Team => _host.Server.Teams.Of("pip")!;

    [Fact]
    public void Friends_can_join_a_room_change_seats_and_leave()
    {
        var room = Open(Msg.PVPMODE.Custom);
        Request(_dusty, new Msg.CSReqDefriend { Ids = { "pip" } });
        Request(_pip, new Msg.CSReqInviteJoinTeam { Ids = { "dusty" } });
        Assert.False(_recorder.Has<Msg.CSNtfInviteJoinTeam>());

        Request(_dusty, new Msg.CSReqDefriendCancel { Ids = { "pip" } });
        Request(_pip, new Msg.CSReqInviteJoinTeam { Ids = { "dusty" } });
        Assert.Equal((room, "pip"), (_recorder.Last<Msg.CSNtfInviteJoinTeam>().TeamId, _recorder.Last<Msg.CSNtfInviteJoinTeam>().Id));

        var joined = Request(_dusty, new Msg.CSReqJoinTeam { TeamId = room }).JoinTeam;
        Assert.Equal(("pip", 2u), (joined.Captain, joined.SelfSlot));

        Request(_dusty, new Msg.CSReqChangeTeamSlot { Slot = 4 });
        Assert.Equal("1 pip, 4 dusty", Seats());
        Request(_pip, new Msg.CSReqAddTeamAI { Dir = Msg.SLOTDIRTYPE.Down });
        Request(_dusty, new Msg.CSReqChangeTeamSlot { Slot = 1 });
        Assert.Equal("1 pip, 4 dusty, 5 AI_5", Seats());
        Request(_pip, new Msg.CSReqAgreeChangeSlot { IsAgree = true });
        Assert.Equal("1 dusty, 4 pip, 5 AI_5", Seats());

        Request(_pip, new Msg.CSReqKickOffTeamPlayer { IsAI = true, Slot = 5 });
        Request(_pip, new Msg.CSReqKickOffTeamPlayer { Id = "dusty" });
        Assert.Equal("4 pip", Seats());
        Assert.Equal("dusty", _recorder.Last<Msg.CSNtfKickOffTeamPlayer>().KickId);
        Assert.Null(_host.Server.Teams.Of("dusty"));

        // The player knows the room's number, but only the captain can invite them again.
        Assert.Equal(Msg.RESULT.TeamDismissed, Request(_dusty, new Msg.CSReqJoinTeam { TeamId = room }).ErrCode);
        var wick = _host.LogIn("wick");
        Request(wick, new Msg.CSReqJoinTeam { TeamId = room });
        Request(wick, new Msg.CSReqInviteJoinTeam { Ids = { "dusty" } });
        Assert.Equal("pip", _recorder.Last<Msg.CSNtfInviteJoinTeam>().Id);
        Request(_pip, new Msg.CSReqInviteJoinTeam { Ids = { "dusty" } });
        Assert.Equal(Msg.RESULT.Success, Request(_dusty, new Msg.CSReqJoinTeam { TeamId = room }).ErrCode);
    }

    [Fact]
    public void Members_do_not_get_messages_from_players_whom_they_ignore()
    {
        Request(_dusty, new Msg.CSReqJoinTeam { TeamId = Open(Msg.PVPMODE.Custom) });
        Request(_pip, new Msg.CSReqTeamMsg { Msg = "Ready?" });
        Request(_dusty, new Msg.CSReqDefriend { Ids = { "pip" } });
        Request(_pip, new Msg.CSReqTeamMsg { Msg = "Now?" });
        Request(_dusty, new Msg.CSReqTeamReady { IsReady = true });
        Assert.Equal("Ready?", _recorder.Last<Msg.CSNtfTeamMsg>().Msg);
    }

    [Fact]
    public void Only_the_captain_controls_the_room_and_is_replaced_when_leaving()
    {
        var room = Open(Msg.PVPMODE.Custom);
        Assert.Equal(Msg.RESULT.TeamDismissed, Request(_dusty, new Msg.CSReqJoinTeam { TeamId = room + 1 }).ErrCode);
        Request(_dusty, new Msg.CSReqJoinTeam { TeamId = room });
        foreach (var request in new IMessage[]
        {
            new Msg.CSReqKickOffTeamPlayer { Id = "pip" }, new Msg.CSReqAddTeamAI { Dir = Msg.SLOTDIRTYPE.Up },
            new Msg.CSReqSetTeamMapMode { Type = Msg.MAPTYPE.Flag }, new Msg.CSReqPvp { Mode = Msg.PVPMODE.Custom },
        })
            Assert.Equal(Msg.RESULT.PlyerStatusErr, Request(_dusty, request).ErrCode);

        Request(_pip, new Msg.CSHead { MsgId = Msg.CSMsgID.ReqLeaveTeam });
        Assert.Equal("dusty", _recorder.Last<Msg.CSNtfPlayerLeaveTeam>().Captain);
        Assert.Equal(Msg.RESULT.Success, Request(_dusty, new Msg.CSReqAddTeamAI { Dir = Msg.SLOTDIRTYPE.Up }).ErrCode);
    }

    [Fact]
    public void Seats_are_kept_for_a_short_disconnection_only()
    {
        var room = Open(Msg.PVPMODE.Normal);
        Request(_dusty, new Msg.CSReqJoinTeam { TeamId = room });
        _pip.Leave();
        _host.Run(5);
        var recorder = new Recorder();
        _pip.Lobby.Received += recorder.Record;
        _pip.LogIn(_host.Server);
        _host.Run(() => recorder.Has<Msg.CSRspJoinTeam>());
        Assert.Equal((room, "pip"), (recorder.Last<Msg.CSRspJoinTeam>().TeamId, recorder.Last<Msg.CSRspJoinTeam>().Captain));

        // The room is for another mode.
        Assert.Equal(Msg.RESULT.PlyerStatusErr, Request(_pip, new Msg.CSReqPvp { Mode = Msg.PVPMODE.ModeRank }).ErrCode);

        _pip.Leave();
        _host.Run(20);
        Assert.Equal("dusty", _host.Server.Teams.Of("dusty")!.Captain);
        Assert.Single(_host.Server.Teams.Of("dusty")!.Members);
        _pip.LogIn(_host.Server);
        _host.Run(() => recorder.Has<Msg.CSRspLeaveTeam>());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Rooms_survive_a_restart_or_crash_of_the_server(bool isKilled)
    {
        var folder = Directory.CreateTempSubdirectory("teams");
        var file = Path.Combine(folder.FullName, "home.db");
        TestHost Open() => new(new Store(file));
        uint room;
        using (var first = Open())
        {
            var pip = first.LogIn("pip");
            room = first.Request(pip, new Msg.CSReqTeamGame { Mode = Msg.PVPMODE.Custom }).TeamGame.TeamId;
            first.Request(first.LogIn("dusty"), new Msg.CSReqJoinTeam { TeamId = room });
            first.Request(pip, new Msg.CSReqSetTeamMapMode { Type = Msg.MAPTYPE.Flag });
            first.Run(2);
            if (isKilled)
                file = CopyOf(file);
        }
        using (var next = Open())
        {
            next.LogIn("dusty");
            next.Run(5);
            var team = next.Server.Teams.Of("dusty")!;
            Assert.Equal((room, "pip", Msg.MAPTYPE.Flag, 2u), (team.Id, team.Captain, team.MapType, team.SeatOf("dusty")));
            next.Run(15);
            Assert.Equal("dusty", Assert.Single(team.Members));
        }
        using (var store = new Store(file))
        {
            Assert.Single(store.All<KeptTeam>()).Time -= 60;
            store.Commit();
        }
        using (var later = Open())
            Assert.Null(later.Server.Teams.Of("dusty"));
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Invited_friends_replace_neighbours_in_a_full_room()
    {
        var room = Open(Msg.PVPMODE.Normal);
        Request(_pip, new Msg.CSReqInviteJoinTeam { Ids = { "n_odile", "n_bram" } });
        _host.Run(() => Team.IsFull);
        Assert.Equal(Msg.RESULT.TeamPlayersFull, Request(_pip, new Msg.CSReqInviteJoinTeam { Ids = { "n_otto" } }).ErrCode);
        Assert.Equal(Msg.RESULT.Success, Request(_pip, new Msg.CSReqInviteJoinTeam { Ids = { "dusty" } }).ErrCode);
        Assert.Equal(room, _recorder.Last<Msg.CSNtfInviteJoinTeam>().TeamId);
        Request(_dusty, new Msg.CSReqJoinTeam { TeamId = room });
        Assert.Equal((3, true), (Team.Members.Count, Team.Members.Contains("dusty")));
    }

    [Fact]
    public void Friends_play_in_one_team_vote_and_stay_together_after_the_battle()
    {
        Open(Msg.PVPMODE.Normal);
        Request(_pip, new Msg.CSReqInviteJoinTeam { Ids = { "n_odile" } });
        _host.Run(() => Team.Members.Count == 2);
        Request(_dusty, new Msg.CSReqJoinTeam { TeamId = Team.Id });
        Assert.Equal(Msg.RESULT.TeamNotReady, Request(_pip, new Msg.CSReqPvp { Mode = Msg.PVPMODE.Normal }).ErrCode);
        Request(_dusty, new Msg.CSReqTeamReady { IsReady = true });

        var start = Clock.RealTime;
        Request(_pip, new Msg.CSReqPvp { Mode = Msg.PVPMODE.Normal });
        _host.Run(() => _recorder.Has<Msg.CSNtfVoteMapStart>());
        var wick = _host.LogIn("wick");
        var elsewhere = Request(wick, new Msg.CSReqTeamGame { Mode = Msg.PVPMODE.Custom }).TeamGame.TeamId;
        Assert.Equal(Msg.RESULT.TeamMatching, Request(_dusty, new Msg.CSReqJoinTeam { TeamId = elsewhere }).ErrCode);
        var maps = _recorder.Last<Msg.CSNtfVoteMapStart>().Maps;
        Assert.Equal(Msg.RESULT.Fail, Request(_pip, new Msg.CSReqVoteMap { Type = Msg.MAPTYPE.Moba }).ErrCode);
        Request(_pip, new Msg.CSReqVoteMap { Type = maps[1] });
        Assert.Equal(Msg.RESULT.Fail, Request(_pip, new Msg.CSReqVoteMap { Type = maps[2] }).ErrCode);
        Request(_dusty, new Msg.CSReqVoteMap { Type = maps[1] });
        _host.Run(() => _recorder.Has<Msg.CSNtfPvp>());
        Assert.InRange(Clock.RealTime - start, 0, 10);

        var battle = _host.Server.Battles[0].Setup;
        Assert.Equal(maps[1], Tables.MapInfo.Datas.First(map => map.Id == battle.MapId).Type);
        Assert.Single(battle.Players.Where(player => Team.Members.Contains(player.Id)).Select(player => player.Camp).Distinct());
        Assert.Equal((6, 3), (battle.Players.Count, battle.Players.Count(player => player.Camp == 1)));
        Assert.Equal(Msg.RESULT.TeamPvping, Request(wick, new Msg.CSReqJoinTeam { TeamId = Team.Id }).ErrCode);

        // The client crashed. The player keeps the seat next to their friend, and returns to the room after a restart.
        _dusty.Leave();
        _host.Run(20);
        Assert.Contains("dusty", Team.Members);
        _dusty.LogIn(_host.Server);
        Request(_dusty, new Msg.CSReqTeamReady { IsReady = true });
        Assert.DoesNotContain("dusty", Team.Ready);

        // The battle is cancelled, and the members stay ready. The usual timeout applies to disconnected ones.
        _dusty.Leave();
        _host.Server.Battles[0].Abandon();
        Assert.Contains("dusty", Team.Ready);
        _host.Run(20);
        Assert.DoesNotContain("dusty", Team.Members);
    }

    [Theory]
    [InlineData(Msg.PVPMODE.Normal)]
    [InlineData(Msg.PVPMODE.Custom)]
    public void Friends_replace_computer_players_in_a_full_room(Msg.PVPMODE mode)
    {
        Open(mode);
        Request(_pip, new Msg.CSReqInviteJoinTeam { Ids = { "n_odile", "n_maud" } });
        _host.Run(() => Team.Members.Count == 3);
        while (!Team.IsFull)
            Request(_pip, new Msg.CSReqAddTeamAI { Dir = Msg.SLOTDIRTYPE.Down });
        Assert.Equal(Msg.RESULT.Success, Request(_dusty, new Msg.CSReqJoinTeam { TeamId = Team.Id }).ErrCode);
        Assert.Equal((true, true), (Team.IsFull, Team.Members.Contains("dusty")));
    }

    [Fact]
    public void Bots_can_be_told_apart_after_players_have_taken_their_seats()
    {
        Open(Msg.PVPMODE.Custom);
        var addBot = new Msg.CSReqAddTeamAI { Dir = Msg.SLOTDIRTYPE.Up };
        Request(_pip, addBot);
        Request(_pip, new Msg.CSReqChangeTeamSlot { Slot = 2 });
        Request(_pip, new Msg.CSReqChangeTeamSlot { Slot = 4 });
        Request(_pip, addBot);
        Assert.Equal("1 AI_1, 2 AI_2, 4 pip", Seats());
        Request(_pip, new Msg.CSReqKickOffTeamPlayer { IsAI = true, Slot = 2 });
        Assert.Equal("1 AI_1, 4 pip", Seats());
    }

    [Fact]
    public void Battles_with_a_friend_count_as_team_battles_while_the_team_exists()
    {
        Open(Msg.PVPMODE.Normal);
        Request(_dusty, new Msg.CSReqJoinTeam { TeamId = Team.Id });
        Assert.Equal(2u, TeamSize());
        Request(_dusty, new Msg.CSHead { MsgId = Msg.CSMsgID.ReqLeaveTeam });
        Assert.Equal(1u, TeamSize());

        uint TeamSize()
        {
            var stats = new[] { "pip", "dusty", "n_odile" }.Select(id => new Msg.CSDTPvpPlayerStat { Id = id });
            var camp = new Msg.CSDTCampData { PlayerStat = { stats } };
            return BattleOutcome.Of(_host.Server, Msg.PVPMODE.Normal, Msg.MAPTYPE.Kill, camp, "pip", wasAway: false).Stat.TeamPlayerNum;
        }
    }

    [Fact]
    public void Cancelling_matchmaking_cancels_it_for_the_whole_team()
    {
        Open(Msg.PVPMODE.Normal);
        Request(_dusty, new Msg.CSReqJoinTeam { TeamId = Team.Id });
        Request(_dusty, new Msg.CSReqTeamReady { IsReady = true });
        _host.LogIn("wick");
        Request(_pip, new Msg.CSReqPvp { Mode = Msg.PVPMODE.Normal });
        Request(_dusty, new Msg.CSHead { MsgId = Msg.CSMsgID.ReqPvpMatchCancel });
        Assert.Equal("dusty", _recorder.Last<Msg.CSNtfPvpMatchCancel>().Id);
        _host.Run(5);
        Assert.Empty(_host.Server.Battles);
    }

    [Fact]
    public void Invitations_to_unknown_players_are_rejected()
    {
        Open(Msg.PVPMODE.Normal);
        Request(_pip, new Msg.CSReqInviteJoinTeam { Ids = { "AI_3", "n_unknown", "" } });
        _host.Run(5);
        Assert.Equal(["pip"], Team.Members);
    }

    [Fact]
    public void Public_invitations_are_only_allowed_for_the_own_room()
    {
        Assert.Equal(Msg.RESULT.TeamDismissed, Invite("Come!").ErrCode);
        var room = (int)Open(Msg.PVPMODE.Normal);
        foreach (var (text, shown) in new[] { ("Up\n\nhere", "Up  here"), (Smileys(30), Smileys(30)) })
        {
            Assert.Equal(Msg.RESULT.Success, Invite(text).ErrCode);
            var invitation = InviteInfo.Read(_recorder.Last<Msg.CSNtfWorldChat>().Content)!;
            Assert.Equal((room, (int)Msg.PVPMODE.Normal, shown), (invitation.RoomId, invitation.RoomType, invitation.InviteDes));
        }
        Assert.Equal(Msg.RESULT.LvlnameToolong, Invite(Smileys(31)).ErrCode);

        static string Smileys(int count) => string.Concat(Enumerable.Repeat("😀", count));

        Msg.CSRspBody Invite(string text) => Request(_pip, new Msg.CSReqWorldChat
        {
            Type = Msg.WORLDCHAT_TYPE.InvitePvp, Content = new InviteInfo { RoomId = 4242, RoomType = 5, InviteDes = text }.Write(),
        });
    }

    [Fact]
    public void Invited_neighbours_join_after_their_current_team_was_dissolved()
    {
        var room = Open(Msg.PVPMODE.Pve);
        Request(_pip, new Msg.CSReqInviteJoinTeam { Ids = { "n_odile" } });
        Request(_dusty, new Msg.CSReqJoinTeam { TeamId = room });
        _host.Run(() => Team.Members.Count == 3);

        room = Open(Msg.PVPMODE.Moba);
        Request(_pip, new Msg.CSReqInviteJoinTeam { Ids = { "dusty", "n_odile" } });
        _host.Run(5);
        Assert.Equal(["pip"], Team.Members);
        Request(_dusty, new Msg.CSReqJoinTeam { TeamId = room });
        _host.Run(() => Team.Members.Count == 3);
    }

    [Fact]
    public void Neighbours_invited_by_two_teams_join_the_second_one_later()
    {
        Open(Msg.PVPMODE.Normal);
        Request(_dusty, new Msg.CSReqTeamGame { Mode = Msg.PVPMODE.Normal });
        foreach (var captain in new[] { _pip, _dusty })
            Request(captain, new Msg.CSReqInviteJoinTeam { Ids = { "n_odile" } });
        _host.Run(5);
        var (first, second) = Team.Members.Count == 2 ? (_pip, "dusty") : (_dusty, "pip");
        Assert.Equal([second], _host.Server.Teams.Of(second)!.Members);

        Request(first, new Msg.CSHead { MsgId = Msg.CSMsgID.ReqLeaveTeam });
        _host.Run(() => _host.Server.Teams.Of(second)!.Members.Count == 2);
    }

    [Fact]
    public void Challenges_cost_tickets_except_for_daily_free_ones()
    {
        var tickets = Tickets();
        Assert.Equal(Msg.RESULT.Success, Request(_pip, new Msg.CSReqGetTicket()).ErrCode);
        Assert.Equal(Msg.RESULT.TimeCd, Request(_pip, new Msg.CSReqGetTicket()).ErrCode);
        Request(_pip, new Msg.CSReqBuyTicket { Type = Msg.ITEMTYPE.Money });
        Assert.Equal(tickets + 4, Tickets());
        Request(_pip, new Msg.CSReqPvp { Mode = Msg.PVPMODE.Pve });
        _host.Run(() => _host.Server.Battles.Count > 0);
        Assert.Equal(tickets + 3, Tickets());

        uint Tickets() => _host.Server.Store.Get<Account>("pip").Login.Ticket.TicketCnt;
    }

    [Theory]
    [InlineData(1, 1u)]
    [InlineData(2, 0u)]
    public void Tricks_can_be_used_in_challenges_until_none_are_left(int used, uint remaining)
    {
        Purse.Give(_host.Server.Store.Get<Account>("pip").Login, new Msg.Award { Type = Msg.ITEMTYPE.InternalProp, Para = { 3, 2 } });
        Assert.Equal(Msg.RESULT.Success, Request(_pip, new Msg.CSReqApplyProp { Mode = Msg.PVPMODE.Pve, PropId = 3 }).ErrCode);
        for (var i = 0; i < used; i++)
            Assert.Equal(Msg.RESULT.Success, Request(_pip, new Msg.CSReqUseProp { PropId = 3 }).ErrCode);

        Request(_pip, new Msg.CSReqPvp { Mode = Msg.PVPMODE.Pve });
        _host.Run(() => _host.Server.Battles.Count > 0);
        var tricks = _host.Server.Battles[0].Setup.Players.First(player => player.Id == "pip").PropList.Props;
        Assert.Equal(remaining, tricks.GetValueOrDefault(1u)?.Count ?? 0);
        Assert.Equal(remaining > 0, tricks.ContainsKey(1));
    }

    public static TheoryData<Msg.PVPMODE> Modes => [.. Enum.GetValues<Msg.PVPMODE>().Where(mode => mode != Msg.PVPMODE.ModeMax)];

    /// <summary>Only one player is online, so no one else votes.</summary>
    [Theory, MemberData(nameof(Modes))]
    public void Every_mode_starts_soon_and_has_no_empty_team(Msg.PVPMODE mode)
    {
        _dusty.Leave();
        var start = Clock.RealTime;
        if (mode is Msg.PVPMODE.Custom or Msg.PVPMODE.MobaCustom)
        {
            Open(mode);
            Assert.Equal(Msg.RESULT.TeamNotReady, Request(_pip, new Msg.CSReqPvp { Mode = mode }).ErrCode);
            Request(_pip, new Msg.CSReqAddTeamAI { Dir = Msg.SLOTDIRTYPE.Down });
        }
        Assert.Equal(Msg.RESULT.Success, Request(_pip, new Msg.CSReqPvp { Mode = mode }).ErrCode);
        _host.Run(() => _host.Server.Battles.Count > 0);
        Assert.InRange(Clock.RealTime - start, 0, Tables.CommonCfgInfo.VoteTime + 2);
        var players = _host.Server.Battles[0].Setup.Players;
        Assert.Equal(players.Count, players.Select(player => player.Index).Distinct().Count());
        Assert.Equal(mode == Msg.PVPMODE.Pve, players.All(player => player.Camp == 1));
    }

    /// <summary>New players who play alone get easy battles.</summary>
    [Theory]
    [InlineData(0, 1, false)]
    [InlineData(8, 8, false)]
    [InlineData(9, 0, true)]
    public void The_skill_of_neighbours_rises_with_the_players(uint battles, int level, bool isDynamic)
    {
        _dusty.Leave();
        _host.Server.Store.Get<Account>("pip").Login.Stat.CompetitionCnt = battles;
        Request(_pip, new Msg.CSReqPvp { Mode = Msg.PVPMODE.ModeMain });
        _host.Run(() => _host.Server.Battles.Count > 0);

        var battle = Battle.GameCreateInfo.Create(_host.Server.Battles[0].Setup);
        var camp = battle.PlayerDatas.Find(player => player.UserId == "pip")!.CampId;
        var opponents = battle.PlayerDatas.Where(player => player.CampId != camp);
        Assert.Equal((level, isDynamic), (opponents.Min(player => player.AiLvl), battle.DynamicAiLevel));
    }

    /// <summary>
    /// The first battle has the mode of the tutorial, without a vote. Each battle unlocks another mode. "Play again" requests the mode
    /// <see cref="Msg.PVPMODE.Normal"/>.
    /// </summary>
    [Theory]
    [InlineData(0, Msg.PVPMODE.ModeMain, "")]
    [InlineData(1, Msg.PVPMODE.ModeMain, "Football Kill")]
    [InlineData(3, Msg.PVPMODE.Normal, "Flag OccupyZone Football")]
    public void New_players_unlock_one_mode_after_the_other(uint battles, Msg.PVPMODE mode, string vote)
    {
        _pip.Leave();
        _host.Server.Store.Get<Account>("dusty").Login.Stat.CompetitionCnt = battles;
        Request(_dusty, new Msg.CSReqPvp { Mode = mode });
        _host.Run(() => _host.Server.Battles.Count > 0);

        var battle = _host.Server.Battles[0].Setup;
        Assert.Equal(vote, _recorder.Has<Msg.CSNtfVoteMapStart>() ? string.Join(" ", _recorder.Last<Msg.CSNtfVoteMapStart>().Maps) : "");
        Assert.Equal(Msg.PVPMODE.ModeMain, battle.Mode);
        Assert.Contains($"{Tables.MapInfo.Datas.First(map => map.Id == battle.MapId).Type}", vote == "" ? "Kill" : vote);
    }

    /// <summary>Each game type has a map for beginners. Other maps require a number of battles, and are not used in ranked play.</summary>
    [Fact]
    public void New_players_get_simple_maps()
    {
        var maps = Tables.MapInfo.Datas;
        Assert.All(maps.GroupBy(map => (map.Mode, map.Type)), game => Assert.Contains(game, map => map.UnlockPlayCnt == 0));
        var advanced = maps.First(map => map.UnlockPlayCnt > 0);
        uint Pick(uint battles) => Maps.Pick(advanced.Mode, advanced.Type, [BeginnerAfter(battles), BeginnerAfter(900)]);
        bool CanGet(uint battles) => Enumerable.Range(0, 500).Any(_ => Pick(battles) == advanced.Id);
        Assert.NotEqual(Pick(0), Pick(1));
        Assert.Equal((false, true), (CanGet(advanced.UnlockPlayCnt - 1), CanGet(advanced.UnlockPlayCnt)));
        Assert.DoesNotContain(advanced, Maps.Of(Msg.PVPMODE.ModeRank));
    }

    public void Dispose() => _host.Dispose();

    // The player has only played one mode.
    private static Msg.CSRspLogin BeginnerAfter(uint battles) => new()
    {
        Stat = new()
        {
            CompetitionCnt = battles, MapStat = { new Msg.CSDTMapStat { MapType = Msg.MAPTYPE.Kill, CompetitionCnt = battles } },
        },
    };

    // Copies the database as it is on the disk after a crash.
    private static string CopyOf(string file)
    {
        foreach (var suffix in new[] { "", "-wal" })
            File.Copy(file + suffix, $"{file}.left{suffix}");
        return $"{file}.left";
    }

    private uint Open(Msg.PVPMODE mode) => Request(_pip, new Msg.CSReqTeamGame { Mode = mode }).TeamGame.TeamId;

    private string Seats() => string.Join(", ", Team.Seats.Select(seat => $"{seat.Key} {seat.Value}"));

    private Msg.CSRspBody Request(HeadlessPlayer player, IMessage request) => _host.Request(player, request);

    private sealed class Recorder
    {
        private readonly List<IMessage> _records = [];

        public void Record(CSTcpMsg msg)
        {
            if (Envelope.Unwrap(msg) is { } record)
                _records.Add(record);
        }

        public bool Has<T>() => _records.OfType<T>().Any();
        public T Last<T>() => _records.OfType<T>().Last();
    }
}
