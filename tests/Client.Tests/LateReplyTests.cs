/*
 * Clicks the buttons of each gallery screen one by one, closes the menus, and only then delivers
 * replies to the requests that the click has caused. The test acts as the lobby link itself, so
 * requests are collected in a list and answered with sample data.
 */
using Google.Protobuf;
using Skirmish.Scenes;
using Skirmish.Transport;

namespace Skirmish.Client.Tests;

/// <summary>Replies that arrive after the player has left the screen.</summary>
public sealed class LateReplyTests : SceneTest, ILobbyLink
{
    private readonly SampleData _sampleData = new(seed: 7);
    private readonly List<CSTcpMsg> _requests = [];

    public static TheoryData<string> Screens => [.. Gallery.Screens];

    [Theory, MemberData(nameof(Screens))]
    public void Replies_for_a_closed_screen_are_ignored(string screen)
    {
        Display.Size = new(960, 540);
        // Press opens the screen anew for each button and returns false past the last one, which
        // ends the loop.
        for (var button = 0; Press(screen, button); button++)
        {
            UIMenuManager.CloseAll();
            // Iterates over a copy, because handling a reply can send another request and so
            // change the list.
            foreach (var msg in _requests.ToList())
                if (Envelope.RecordOf(CSTcpMsg.ReplyTo(msg.Head.MsgId)) is { } reply)
                    Server.Receive(Envelope.Wrap(_sampleData.Fill((IMessage)Activator.CreateInstance(reply)!, Envelope.Unwrap(msg))));
            Frames(_requests.Count > 0 ? 40 : 0);
        }
    }

    void ILobbyLink.Send(CSTcpMsg msg, Action noReply) => _requests.Add(msg);

    // Some buttons first ask for a currency. Returns false if there is no such button.
    private bool Press(string screen, int number)
    {
        Gallery.Open(screen);
        Frames(3);
        foreach (var money in (Msg.ITEMTYPE[])[Msg.ITEMTYPE.Money, Msg.ITEMTYPE.Diamond])
            ItemStorage.Of(money)?.Change(new(money, 0, 100_000));
        // Linked and cleared after the screen has opened, so that only requests caused by the
        // click are answered.
        LobbyHost.Link = this;
        _requests.Clear();
        if (All<Button>().ElementAtOrDefault(number) is not { } button)
            return false;
        Pointers.Click(button.SceneNode);
        Frames(2);
        if (_requests.Count == 0 && All<UIBuyButton>().LastOrDefault() is { } price)
            Pointers.Click(price.SceneNode.GetBelow<Button>()!.SceneNode);
        Frames(1);
        return true;
    }

    private static IEnumerable<T> All<T>() where T : Component => SceneNode.Roots.SelectMany(root => root.GetAllBelow<T>());
}
