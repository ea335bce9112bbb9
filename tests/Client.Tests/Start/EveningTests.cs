using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>The game as it starts, with its own server inside.</summary>
public sealed class EveningTests : SceneTest
{
    private const int Longest = 3000;

    private readonly DirectoryInfo _house = Directory.CreateTempSubdirectory("house");
    private readonly List<string> _errors = [];

    public EveningTests()
    {
        Display.Size = new(960, 540);
        Log.Written += Listen;
        Boot.CreateInstance();
        HomeHost.Prepare(_house, friendsMayCome: false);
        Entrance.Enter(StartOptions.Read([])!);
    }

    private static long Money => SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Money);

    private static string Owned => string.Join(", ",
        Holding.Kinds.Select(kind => $"{kind.Key} {kind.Value.Count(0)}").Append($"{SelfPlayerInfo.Instance.UserName}")
            .Concat(RoleDataMgr.Instance.ValidRoles.Select(role => $"{role}")).Append($"{SelfPlayerInfo.Instance.PlayerInfo[Msg.MAPTYPE.Null]}"));

    [Fact]
    public void A_newcomer_says_his_name_buys_and_plays_and_all_of_it_is_still_so_when_he_comes_again()
    {
        Until(() => UIHallName.HasInstance && UIHallName.Instance.NameInput.Text != "");
        UIHallName.Instance.NameInput.Text = "Wick";
        Press("Hall_Enter");
        Until(() => UIHallMain.HasInstance);
        Frames(2);
        Assert.Equal(("Wick", "5\u00A0000"), (UIHallMain.Instance.PlayerName.Text, UIHallMain.Instance.Money.Text));

        var fighter = RoleDataMgr.Instance.GetAllRoleDatas(Msg.ROLETYPE.Null, bNot: true)[0];
        SelfPlayerInfo.Instance.ReqBuyRole(fighter.ID, Msg.ITEMTYPE.Money);
        Until(() => fighter.IsOwn);
        var money = Money;

        Press("Hall_Play");
        Until(() => GameStuff.GameContext is { Started: true });
        GameStuff.GameContext!.SendFinishSignal();
        Until(() => PressOn() || UIHallResults.HasInstance);
        Until(() => UIHallResults.HasInstance);
        Press("Hall_Back");
        Frames(2);
        Assert.True(Money > money);
        Assert.Equal(Util.NumberToString(Money), UIHallMain.Instance.Money.Text);

        var owned = Owned;
        var told = false;
        HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, reply => told = reply is { Rsp.ErrCode: 0 });
        Until(() => told);
        Assert.Equal(owned, Owned);
    }

    [Fact]
    public void When_the_house_closes_and_another_window_opens_it_the_player_is_back_by_himself()
    {
        Until(() => UIHallName.HasInstance && UIHallName.Instance.NameInput.Text != "");
        var screen = UIHallName.Instance;
        HomeHost.DestroyInstance();
        Until(() => !UIHallName.HasInstance);
        HomeHost.Prepare(_house, friendsMayCome: false);
        HomeHost.CreateInstance();
        Until(() => UIHallName.HasInstance && UIHallName.Instance.NameInput.Text != "");
        Assert.NotSame(screen, UIHallName.Instance);
    }

    [Fact]
    public void Accounts_that_cannot_be_read_are_left_alone_and_the_player_hears_of_it()
    {
        Until(() => UIHallName.HasInstance);
        HomeHost.DestroyInstance();
        var file = Path.Combine(_house.FullName, "home.db");
        File.WriteAllText(file, "No accounts, but a long letter to the baker.");
        HomeHost.Prepare(_house, friendsMayCome: false);
        HomeHost.CreateInstance();
        Until(() => UIPopupDialog.HasInstance && UIPopupDialog.Instance.Msg.Text == Texts.Get("Login_Damaged"));
        Assert.StartsWith("No accounts", File.ReadAllText(file), StringComparison.Ordinal);
    }

    public override void Dispose()
    {
        Boot.Instance.Fsm.LeaveCurrentState();
        LobbyHost.Stop();
        base.Dispose();
        TcpNetwork.DefaultCryptKey = [];
        _house.Delete(recursive: true);
        Log.Written -= Listen;
        Assert.Empty(_errors);
    }

    private static void Press(string text) => Pointers.Click(
        SceneNode.Roots.SelectMany(root => root.GetAllBelow<Label>()).First(label => label.Text == Texts.Get(text)).SceneNode);

    private static bool PressOn()
    {
        if (UIBattleEndDraw.HasInstance)
            return UIBattleEndDraw.Instance.Finish = true;
        return UIBattleEndWin.HasInstance ? UIBattleEndWin.Instance.Finish = true
            : UIBattleEndLose.HasInstance && (UIBattleEndLose.Instance.Finish = true);
    }

    // The sockets are real, and the system takes its time with them.
    private static void Until(Func<bool> done)
    {
        for (var i = 0; i < Longest && !done(); i++)
        {
            Frames(1);
            Thread.Sleep(1);
        }
        Assert.True(done());
    }

    private void Listen(LogEntry entry) => _errors.Add(entry.Text + entry.StackTrace);
}
