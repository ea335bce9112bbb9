using Google.Protobuf;
using Skirmish.Transport;

namespace Skirmish.Backend.Tests;

/// <summary>A stress test of teams: several players send random requests, while they lead, leave and lose their connections.</summary>
public sealed class TeamStressTests : IDisposable
{
    private const int RequestCount = 1500;

    private static readonly string[] Names = ["ada", "ben", "cat", "dan"];

    private static readonly Msg.PVPMODE[] Modes =
        [Msg.PVPMODE.Normal, Msg.PVPMODE.ModeRank, Msg.PVPMODE.ModeEscapeKill, Msg.PVPMODE.Pve, Msg.PVPMODE.Custom, Msg.PVPMODE.MobaCustom];

    private readonly TestHost _host = new();
    private readonly LogErrors _errors = new();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Random_requests_leave_no_player_stuck_in_a_team_a_queue_or_a_vote(int seed)
    {
        var random = new Random(seed);
        var players = Names.Select(name => _host.LogIn(name)).ToArray();
        for (var i = 0; i < RequestCount; i++)
        {
            var player = players[random.Next(players.Length)];
            if (random.Next(50) == 0)
            {
                player.Leave();
                player.LogIn(_host.Server);
            }
            else if (player.Account != null)
                player.Lobby.Send(Envelope.Wrap(MakeRequest(random)), null);
            _host.Run(0.2 * random.NextDouble());
        }
        _errors.Check();

        foreach (var player in players)
        {
            _host.Run(() => player.Battle == null, seconds: 1500);
            _host.Request(player, new Msg.CSHead { MsgId = Msg.CSMsgID.ReqLeaveTeam });
            player.Play(Msg.PVPMODE.Normal);
            _host.Run(() => player.Battle != null);
        }
    }

    public void Dispose()
    {
        _host.Dispose();
        _errors.Dispose();
    }

    private IMessage MakeRequest(Random random)
    {
        var (name, mode, seat) = (Names[random.Next(Names.Length)], Modes[random.Next(Modes.Length)], (uint)random.Next(12));
        return random.Next(14) switch
        {
            0 => new Msg.CSReqTeamGame { Mode = mode },
            1 => new Msg.CSReqInviteJoinTeam { Mode = mode, Ids = { name, Neighbours.Instance.People[random.Next(5)].Id } },
            2 or 3 => new Msg.CSReqJoinTeam { TeamId = _host.Server.Teams.Of(name)?.Id ?? 0 },
            4 => new Msg.CSHead { MsgId = Msg.CSMsgID.ReqLeaveTeam },
            5 => new Msg.CSReqKickOffTeamPlayer { Id = name, Slot = seat, IsAI = random.Next(2) == 0 },
            6 => new Msg.CSReqChangeTeamSlot { Slot = seat },
            7 => new Msg.CSReqAgreeChangeSlot { IsAgree = random.Next(2) == 0 },
            8 => new Msg.CSReqSetTeamMapMode { Type = (Msg.MAPTYPE)random.Next(12) },
            9 => new Msg.CSReqAddTeamAI { Dir = (Msg.SLOTDIRTYPE)random.Next(3) },
            10 => new Msg.CSReqTeamReady { IsReady = random.Next(4) > 0 },
            11 => new Msg.CSHead { MsgId = Msg.CSMsgID.ReqPvpMatchCancel },
            12 => new Msg.CSReqVoteMap { Type = (Msg.MAPTYPE)random.Next(12) },
            _ => new Msg.CSReqPvp { Mode = mode },
        };
    }
}
