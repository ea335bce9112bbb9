namespace Skirmish.Client.Tests.Start;

/// <summary>A clan of several players, from its creation to its first message.</summary>
public sealed class ClanTests : ServerTest
{
    private const string UnusualName = "<b>Owls</b> {0}";

    private static CorpsManager Clan => CorpsManager.Instance;

    [Fact]
    public void A_clan_is_created_and_all_members_see_each_change_at_once()
    {
        EnterHall("Wick");
        Press("Hall_Clan");
        Until(() => UIHallCorpsSearch.HasInstance && Clan.RecommendCorpsList.Count > 0);
        Frames(2);
        Press("Corps_Create");
        Frames(2);
        (UIHallCorpsCreate.Instance.IptCorpsName.Text, UIHallCorpsCreate.Instance.IptCorpsDesc.Text) = (UnusualName, "Up late.");
        Press("Corps_Create");
        Until(() => UIHallCorps.HasInstance);
        Press("Corps_Tab_0");
        Frames(3);
        Assert.Contains(VisibleTexts(), text => text.StartsWith(UnusualName, StringComparison.Ordinal));

        var ada = ConnectFriend("ada");
        ada.Send(new Msg.CSReqApplyCorps { Id = Clan.SelfCorpsInfo!.Id });
        UntilSoon(() => Clan.JoinReqList.Any(request => request.Id == "ada"));
        Press("Corps_Tab_1");
        Frames(2);
        Press("Corps_Waiting");
        Frames(2);
        Press("Corps_Agree");
        UntilSoon(() => ada.Last<Msg.CSNtfJoinCorps>()?.Corps.Name == UnusualName && Clan.GetMember("ada") != null);

        Press("Corps_Tab_0");
        Frames(2);
        const string message = "\u202E <size=90>Hoot</size>";
        ada.Send(new Msg.CSReqCorpsChat { Content = message });
        UntilSoon(() => VisibleTexts().Contains(message));
        UIHallCorps.Instance.SceneNode.GetAllBelow<MessageInput>().Single().Text = "Good night!";
        Press("Chat_Send");
        UntilSoon(() => ada.Last<Msg.CSNtfCorpsChat>()?.Para.Contains("Good night!") == true);
    }

    [Fact]
    public void Leaving_the_clan_returns_to_the_main_screen()
    {
        EnterHall("Wick");
        Clan.ReqCreateCorps("Owls", "Up late.", 1, 0);
        Until(() => Clan.Inited);
        HallState.Go(HallCorpsState.Name, new PageTarget(1));
        Frames(3);
        Press("Corps_Leave");
        Frames(2);
        UIPopupDialog.Instance.Btn1.Click.Raise(default!);
        Until(() => HallMainState.IsInstanceActive);
        Assert.False(Clan.IsInCorps);
    }

    private static IEnumerable<string> VisibleTexts() => UIHallCorps.Instance.SceneNode.GetAllBelow<Label>().Select(label => label.Text);
}
