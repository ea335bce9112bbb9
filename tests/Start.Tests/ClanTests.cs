namespace Skirmish.Client.Tests.Start;

/// <summary>A clan among people, from its founding to its first word.</summary>
public sealed class ClanTests : HomeTest
{
    private const string Odd = "<b>Owls</b> {0}";

    private static CorpsManager Clan => CorpsManager.Instance;

    [Fact]
    public void A_clan_is_founded_and_a_friend_is_let_in_and_each_sees_at_once_what_the_other_does()
    {
        EnterHall("Wick");
        Press("Hall_Clan");
        Until(() => UIHallCorpsSearch.HasInstance && Clan.RecommendCorpsList.Count > 0);
        Frames(2);
        Press("Corps_Create");
        Frames(2);
        (UIHallCorpsCreate.Instance.IptCorpsName.Text, UIHallCorpsCreate.Instance.IptCorpsDesc.Text) = (Odd, "Up late.");
        Press("Corps_Create");
        Until(() => UIHallCorps.HasInstance);
        Press("Corps_Tab_0");
        Frames(3);
        Assert.Contains(Written(), text => text.StartsWith(Odd, StringComparison.Ordinal));

        var ada = Welcome("ada");
        ada.Ask(new Msg.CSReqApplyCorps { Id = Clan.SelfCorpsInfo!.Id });
        Soon(() => Clan.JoinReqList.Any(wish => wish.Id == "ada"));
        Press("Corps_Tab_1");
        Frames(2);
        Press("Corps_Waiting");
        Frames(2);
        Press("Corps_Agree");
        Soon(() => ada.Last<Msg.CSNtfJoinCorps>()?.Corps.Name == Odd && Clan.GetMember("ada") != null);

        Press("Corps_Tab_0");
        Frames(2);
        const string word = "\u202E <size=90>Hoot</size>";
        ada.Ask(new Msg.CSReqCorpsChat { Content = word });
        Soon(() => Written().Contains(word));
        UIHallCorps.Instance.SceneNode.GetAllBelow<MessageInput>().Single().Text = "Good night!";
        Press("Chat_Send");
        Soon(() => ada.Last<Msg.CSNtfCorpsChat>()?.Para.Contains("Good night!") == true);
    }

    [Fact]
    public void Whoever_has_no_clan_any_more_is_back_in_the_hall()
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

    private static IEnumerable<string> Written() => UIHallCorps.Instance.SceneNode.GetAllBelow<Label>().Select(label => label.Text);
}
