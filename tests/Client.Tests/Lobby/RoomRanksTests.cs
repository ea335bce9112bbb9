using Skirmish.Scenes;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Lobby;

public sealed class RoomRanksTests : SceneTest, ILobbyLink
{
    [Fact]
    public void The_player_finds_himself_in_a_long_list_although_it_comes_later()
    {
        Display.Size = new(960, 540);
        Gallery.Open(nameof(UIHallRankingMatch));
        Frames(5);
        LobbyHost.Link = this;
        UIRoomRanks.Show(new(eRankType.Escape, eFunSkipType.EscapeMatch));
        Frames(1);
        var rows = Enumerable.Range(1, 40).Select(place => new Msg.CSDTNumRankItem
        {
            Id = place == 30 ? "You" : $"p{place}", Rank = place, Number = (uint)(100 - place),
        });
        Server.Receive(Envelope.Put(new Msg.CSRspGetNumRank
        {
            Type = Msg.RANKTYPE.Escape, Rank = 30, Items = { rows }, RankTopCount = 50, RankThreshold = 50,
        }));
        Frames(2);
        Assert.Contains(UIRoomRanks.Instance.SVFRank.ActiveItems, row => ((UIRankingRowItem)row).TxtRank.Text == "30");
    }

    // The test answers itself, when it likes.
    void ILobbyLink.Send(CSTcpMsg msg, Action noReply) { }
}
