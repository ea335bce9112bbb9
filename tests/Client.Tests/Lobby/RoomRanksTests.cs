using Skirmish.Scenes;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Lobby;

public sealed class RoomRanksTests : SceneTest, ILobbyLink
{
    [Fact]
    public void A_long_leaderboard_scrolls_to_the_player_when_it_arrives()
    {
        Display.Size = new(960, 540);
        Gallery.Open(nameof(UIHallRankingMatch));
        Frames(5);
        LobbyHost.Link = this;
        UIRoomRanks.Show(new(eRankType.Escape, eFunSkipType.EscapeMatch));
        Frames(1);
        Assert.False(UIRoomRanks.Instance.ObjNobody.ActiveSelf);
        var rows = Enumerable.Range(1, 40).Select(rank => new Msg.CSDTNumRankItem
        {
            Id = rank == 30 ? "You" : $"p{rank}", Rank = rank, Number = (uint)(100 - rank),
        });
        Server.Receive(Envelope.Wrap(new Msg.CSRspGetNumRank
        {
            Type = Msg.RANKTYPE.Escape, Rank = 30, Items = { rows }, RankTopCount = 50, RankThreshold = 50,
        }));
        Frames(2);
        Assert.Contains(UIRoomRanks.Instance.SVFRank.ActiveItems, row => ((UIRankingRowItem)row).TxtRank.Text == "30");
    }

    // The test sends the replies itself.
    void ILobbyLink.Send(CSTcpMsg msg, Action noReply) { }
}
