using Google.Protobuf;
using Skirmish.Battle;

namespace Skirmish.Backend.Tests;

/// <summary>A client cannot disturb a battle for the others, whatever it sends.</summary>
public sealed class RelayTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly LogErrors _errors = new();

    private BattleRelay Battle => _host.Server.Battles.Single();

    [Fact]
    public void A_restarted_client_controls_its_fighter_again()
    {
        var ada = StartBattle("ada", "ben")[0];
        _host.Run(seconds: 20);
        ada.Leave();
        _host.Run(seconds: 2);
        ada.LogIn(_host.Server);
        _host.Run(() => ada.IsUpToDate);

        var (seat, before) = (SeatOf(ada), Battle.Sequences.Count);
        _host.Run(seconds: 5);
        Assert.Contains(
            Battle.Sequences.Skip(before).SelectMany(sequence => sequence.PlayerSeq), player => player.Index == seat.Data.Index);
    }

    [Fact]
    public void A_battle_does_not_wait_for_players_who_left_before_its_start()
    {
        var players = new[] { "ada", "ben" }.Select(name => _host.LogIn(name)).ToArray();
        _host.Server.Matchmaking.ForcedMap = 1001;
        foreach (var player in players)
            player.Play(Msg.PVPMODE.Normal);
        _host.Run(() => _host.Server.Battles.Count > 0);
        players[1].Leave();
        _host.Run(() => players[0].IsUpToDate, seconds: 5);
    }

    [Fact]
    public void Battles_pause_while_the_server_is_suspended()
    {
        var players = StartBattle("ada", "ben");
        _host.Run(seconds: 2);
        var before = Battle.Sequences.Count;
        Clock.Advance(18);
        _host.Run(seconds: 0.1);
        Assert.InRange((Battle.Sequences.Count - before) * Battle.MsPerSequence, 900, 1300);

        // The other clients do not treat the missing frames as lost.
        _host.Run(seconds: 5);
        Assert.All(players, player => Assert.True(player.IsUpToDate));
    }

    [Fact]
    public void Commands_and_voice_messages_are_rate_limited()
    {
        var players = StartBattle("ada", "ben", "cat", "dan");
        var (ada, network) = (SeatOf(players[0]).Data, (IBattleLink)players[0]);
        var (before, count) = (Battle.Sequences.Count, 1000u);
        for (var i = 0; i < 100; i++)
        {
            for (var j = 0; j < 20; j++)
            {
                var command = new Msg.UdpPvpActionRep { ClientSeq = ++count, Data = new() { Type = Msg.SEQTYPE.Move } };
                var voice = new Msg.UdpPvpVoiceRep { VoiceNo = 1, VoiceSeq = count, Voice = ByteString.CopyFrom(1) };
                network.Send(new() { Type = Msg.UDPMsgType.ActionRep, PvpActionRep = command });
                network.Send(new() { Type = Msg.UDPMsgType.VoiceRep, PvpVoiceRep = voice });
            }
            _host.Run(seconds: 0.1);
        }
        var adasCommands = Battle.Sequences.Skip(before).SelectMany(sequence => sequence.PlayerSeq)
            .Where(player => player.Index == ada.Index);
        Assert.InRange(adasCommands.Sum(player => player.SeqData.Count), 200, 400);
        Assert.InRange(players.Max(player => player.VoiceMessages.Count), 200, 400);
    }

    [Fact]
    public void Missed_frames_are_sent_immediately_after_an_interruption()
    {
        var network = new FaultyNetwork(seed: 1) { Delay = 0.1 };
        var players = new[] { _host.LogIn("ada", network), _host.LogIn("ben") };
        _host.Server.Matchmaking.ForcedMap = 1001;
        foreach (var player in players)
            player.Play(Msg.PVPMODE.Normal);
        _host.Run(() => players.All(player => player.IsUpToDate));
        _host.Run(seconds: 5);
        network.Loss = 1;
        _host.Run(seconds: 3);
        network.Loss = 0;

        // Half a second of frames is always in transit, and the missed 0.8 seconds are caught up during the game.
        _host.Run(() => players[1].Battle!.FrameSynchr.CurrentFrame - players[0].Battle!.FrameSynchr.CurrentFrame < 32, seconds: 1);
    }

    [Fact]
    public void The_computer_takes_over_after_a_connection_has_timed_out()
    {
        var network = new FaultyNetwork(seed: 1);
        var ada = _host.LogIn("ada", network);
        _host.Server.Matchmaking.ForcedMap = 1001;
        ada.Play(Msg.PVPMODE.Normal);
        _host.Run(() => ada.IsUpToDate);
        network.IsBlocked = true;
        _host.Run(() => Battle.Sequences.SelectMany(sequence => sequence.PlayerSeq).SelectMany(player => player.SeqData)
            .Any(data => data.Type == Msg.SEQTYPE.Offline), seconds: 25);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Voice_messages_are_only_sent_to_teammates_who_do_not_ignore_the_speaker(bool isIgnored)
    {
        string[] names = ["ada", "ben", "cat", "dan"];
        foreach (var player in names.Select(name => _host.LogIn(name)).Where(_ => isIgnored).ToList())
            _host.Request(player, new Msg.CSReqDefriend { Ids = { names[0] } });
        var players = StartBattle(names);
        Msg.UdpPvpVoiceRep[] messages =
        [
            new() { VoiceNo = 1, Voice = ByteString.CopyFrom(1, 2, 3) },
            new() { VoiceNo = 1, VoiceSeq = 1 },
            new() { Voice = ByteString.CopyFrom(new byte[9999]) },
        ];
        foreach (var message in messages)
            ((IBattleLink)players[0]).Send(new() { Type = Msg.UDPMsgType.VoiceRep, PvpVoiceRep = message });
        _host.Run(seconds: 1);

        var sender = SeatOf(players[0]).Data;
        foreach (var player in players)
        {
            var hears = !isIgnored && player != players[0] && SeatOf(player).Data.Camp == sender.Camp;
            Assert.Equal(hears ? [(sender.Index, 0u, 3), (sender.Index, 1u, 0)] : [],
                player.VoiceMessages.Select(message => (message.Index, message.VoiceSeq, message.Voice.Length)));
        }
    }

    [Fact]
    public void Players_who_return_to_a_battle_hear_a_teammate_whom_they_no_longer_ignore()
    {
        string[] names = ["ada", "ben", "cat", "dan"];
        foreach (var player in names.Select(name => _host.LogIn(name)).ToList())
            _host.Request(player, new Msg.CSReqDefriend { Ids = { names[0] } });
        var players = StartBattle(names);
        var teammate = players.Skip(1).First(player => SeatOf(player).Data.Camp == SeatOf(players[0]).Data.Camp);
        _host.Request(teammate, new Msg.CSReqDefriendCancel { Ids = { names[0] } });
        teammate.Leave();
        teammate.LogIn(_host.Server);
        _host.Run(() => teammate.IsUpToDate);

        var message = new Msg.UdpPvpVoiceRep { VoiceNo = 1, Voice = ByteString.CopyFrom(1, 2, 3) };
        ((IBattleLink)players[0]).Send(new() { Type = Msg.UDPMsgType.VoiceRep, PvpVoiceRep = message });
        _host.Run(() => teammate.VoiceMessages.Count == 1, seconds: 5);
    }

    [Fact]
    public void Random_commands_have_the_same_effect_on_all_clients()
    {
        var players = StartBattle("ada", "ben", "attacker");
        var (attacker, battle, fuzzer) = (players[2], Battle, new MessageFuzzer(seed: 5));
        var count = 1_000_000u;
        _host.Run(() =>
        {
            for (var i = 0; i < 3; i++)
            {
                var body = (Msg.ClientUdpBody)fuzzer.Make(typeof(Msg.ClientUdpBody));
                (body.Type, body.ConnectReq) = (i == 0 ? body.Type : Msg.UDPMsgType.ActionRep, null);
                body.PvpActionRep = new() { ClientSeq = ++count, Data = MakeCommand(fuzzer, count) };
                ((IBattleLink)attacker).Send(body);
            }
            return battle.IsOver;
        }, seconds: 1500);
        _host.Run(() => players.All(player => player.Battle == null));
        _errors.Check();
        Assert.NotNull(battle.Result);
        var index = battle.Seats.First(seat => seat.Data.Id == attacker.Name).Data.Index;
        var commands = battle.Sequences.SelectMany(sequence => sequence.PlayerSeq).Where(player => player.Index == index);
        Assert.True(commands.Sum(player => player.SeqData.Count) > 1000);
        Assert.Equal(0, battle.Divergences);
        Assert.Equal(players[0].Hashes, players[1].Hashes);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_false_report_of_elimination_does_not_affect_the_battle(int seed)
    {
        var (players, battle, fuzzer) = (StartBattle("ada", "attacker"), Battle, new MessageFuzzer(seed));
        for (var i = 0; i < 40; i++)
        {
            var death = (Msg.CSDTEscapeDeath)fuzzer.Make(typeof(Msg.CSDTEscapeDeath));
            death.PlayerIndex = battle.Seats[i % 2].Data.Index;
            players[1].SendToBattle(new Msg.CSReqEscapeDeath { EscapeDeath = death });
            players[1].SendToBattle(fuzzer.Make(typeof(Msg.CSReqPvpEnd)));
            players[1].SendToBattle(fuzzer.Make(typeof(Msg.CSReqPvpSeqs)));
            _host.Run(seconds: 0.2);
        }
        players[1].Leave();
        _host.Run(() => battle.IsOver, seconds: 1500);
        _errors.Check();
        Assert.NotNull(battle.Result);
        players[1].LogIn(_host.Server);
        _host.Run(() => players[1].Account != null);
        Assert.True(players[1].Account!.Stat.MostUsedRole == 0 || Tables.GetRoleInfo(players[1].Account!.Stat.MostUsedRole) != null);
    }

    [Theory]
    [InlineData("attacker")]
    [InlineData("attacker", "ada")]
    public void A_false_report_of_the_result_is_ignored(params string[] names)
    {
        var (attacker, battle) = (StartBattle(names)[0], Battle);
        var stats = battle.Seats.Select(seat => new Msg.CSDTPvpPlayerStat { Id = seat.Data.Id, KillNum = 99 });
        var victory = new Msg.CSDTCampData { Camp = SeatOf(attacker).Data.Camp, WinType = Msg.WINTYPE.Win, PlayerStat = { stats } };
        var falseReport = new Msg.CSReqPvpEnd { CampResult = new() { Camp = { victory } } };
        attacker.SendToBattle(falseReport);
        _host.Run(seconds: 20);
        Assert.False(battle.IsOver);

        // The same at the end, when the server compares the results.
        battle.EndNow();
        _host.Run(() => battle.Result != null);
        attacker.SendToBattle(falseReport);
        attacker.SendToBattle(falseReport);
        _host.Run(() => battle.IsOver);
        Assert.Equal(1u, _host.Server.Store.Get<Account>(attacker.Name).Login.Stat.CompetitionCnt);
        var result = battle.Result!.CampResult.Camp.SelectMany(camp => camp.PlayerStat).ToList();
        Assert.DoesNotContain(result, stat => stat.KillNum == 99);
        Assert.Equal(names.Order(), result.Where(stat => !stat.IsRobot).Select(stat => stat.Id).Order());
        _errors.Take();
    }

    [Fact]
    public void An_error_in_one_account_does_not_affect_the_rewards_of_others()
    {
        var (players, battle, store) = (StartBattle("ada", "ben"), Battle, _host.Server.Store);
        store.Get<Account>("ada").Login.Stat = null;
        store.Commit();
        battle.EndNow();
        _host.Run(() => players.All(player => player.BattlesPlayed == 1));
        Assert.Equal(1u, store.Get<Account>("ben").Login.Stat.CompetitionCnt);
        Assert.NotEmpty(_errors.Take());
    }

    public void Dispose()
    {
        _host.Dispose();
        _errors.Dispose();
    }

    private HeadlessPlayer[] StartBattle(params IEnumerable<string> names)
    {
        var players = names.Select(name => _host.LogIn(name)).ToArray();
        _host.Server.Matchmaking.ForcedMap = 1001;
        foreach (var player in players)
            player.Play(Msg.PVPMODE.Normal);
        _host.Run(() => players.All(player => player.IsUpToDate));
        return players;
    }

    // Valid commands have exactly one field besides the type.
    private static Msg.SeqData MakeCommand(MessageFuzzer fuzzer, uint count)
    {
        var command = (Msg.SeqData)fuzzer.Make(typeof(Msg.SeqData));
        var fields = Msg.SeqData.Descriptor.Fields.InDeclarationOrder().Skip(1).ToList();
        foreach (var field in fields.Where((_, i) => i != count % fields.Count))
            field.Accessor.Clear(command);
        if (count % 4 != 0)
            command.Type = TypeOf((int)(count % fields.Count));
        return command;
    }

    // The command types, in the order of their fields.
    private static Msg.SEQTYPE TypeOf(int field) => new[]
    {
        Msg.SEQTYPE.Move, Msg.SEQTYPE.Skill, Msg.SEQTYPE.ChangeRole, Msg.SEQTYPE.Set, Msg.SEQTYPE.Attack, Msg.SEQTYPE.Signal,
        Msg.SEQTYPE.Emotion, Msg.SEQTYPE.Prop, Msg.SEQTYPE.PickupSkill, Msg.SEQTYPE.SetCrystalPage, Msg.SEQTYPE.UseProp,
        Msg.SEQTYPE.SelectGift, Msg.SEQTYPE.MiniMapSignal,
    }[field];

    private Seat SeatOf(HeadlessPlayer player) => Battle.Seats.First(seat => seat.Data.Id == player.Name);
}
