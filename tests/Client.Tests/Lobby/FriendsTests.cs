/*
 * Tests giving a charm to a friend and searching for a player by name. The first test injects a
 * friend's request as a server message and follows one piece from the click to the confirmation,
 * while the second enters two names in quick succession.
 */
using Skirmish.Scenes;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Lobby;

public sealed class FriendsTests : SceneTest
{
    [Fact]
    public void A_requested_charm_can_be_given_to_a_friend_once()
    {
        Display.Size = new(960, 540);
        Gallery.Open(nameof(UIFriends));
        Frames(5);
        var row = UIFriends.Instance.SceneNode.GetAllBelow<UIFriendsItem>()[0];
        // More than one piece is needed for some to remain after the gift: of 3 pieces, 2 are
        // left.
        var charm = RuneDataMgr.Instance.RuneList.First(rune => rune.ChipCount > 1);
        var (id, pieces) = (row.Player.UserId, charm.ChipCount);
        Server.Receive(Envelope.Wrap(new Msg.CSRspPlayersCrystalInfo
        {
            Ids = { id }, CrystalInfo = { new Msg.CSDTCrystalInfo { Id = id, CrystalId = charm.ID, Count = 1, RequestCount = 5 } },
        }));
        Frames(1);
        Assert.True(row.BtnGive.Active);

        Pointers.Click(row.BtnGive);
        Frames(3);
        Assert.False(row.BtnGive.Active);
        Assert.Equal(pieces - 1, charm.ChipCount);
        Assert.Equal($"On its way to your friend: {charm.Name} X1", UIPopupTips.Instance.Msg.Text);
    }

    [Fact]
    public void The_search_shows_the_player_whose_name_was_entered_last()
    {
        Gallery.Open(nameof(UIFindPlayer));
        Frames(5);
        var search = UIFindPlayer.Instance;
        foreach (var name in new[] { "Pip", "Dusty" })
        {
            // No frame runs between the two names, so the second search begins before the first
            // has had a frame to show its result.
            search.SearchInput.Text = name;
            search.SearchInput.EndEdit.Raise(name);
        }
        Frames(5);
        Assert.Equal("Dusty", search.Found.UserId);
    }
}
