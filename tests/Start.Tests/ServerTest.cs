using System.Diagnostics;
using System.Runtime.CompilerServices;
using Google.Protobuf;
using Skirmish.Backend;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>Base class of tests that run the whole game with its built-in server.</summary>
public abstract class ServerTest : SceneTest
{
    private const int MaxFrames = 3000;
    private const double MaxSeconds = 20;

    // The longest delay in seconds that a player accepts.
    private const double MaxDelay = 3;

    private readonly List<Friend> _friends = [];

    protected ServerTest()
    {
        Display.Size = new(960, 540);
        Boot.CreateInstance();
        Settings.Remove("AGREE_TERMS_OF_USE");
        ServerHost.Prepare(ServerFolder, IsOpenToFriends);
        // A previous test may have marked notices as read, so use a new account.
        Profile.ChooseNew();
        GameStartup.Start(StartOptions.Read([])!);
        if (!HasTutorial)
            GuideManager.DestroyInstance();
    }

    /// <summary>True to keep the tutorial. Most tests skip it.</summary>
    protected virtual bool HasTutorial => false;

    /// <summary>True if other players may connect over the network.</summary>
    protected virtual bool IsOpenToFriends => false;

    protected DirectoryInfo ServerFolder { get; } = Directory.CreateTempSubdirectory("house");

    public override void Dispose()
    {
        _friends.ForEach(friend => friend.Leave());
        Boot.Instance.Fsm.LeaveCurrentState();
        LobbyHost.Stop();
        (TcpNetwork.DefaultCryptKey, ServerCertificate.ExpectedDigest) = ([], []);
        ServerFolder.Delete(recursive: true);
        base.Dispose();
    }

    /// <summary>Clicks the visible button with this text.</summary>
    protected static void Press(string text) => Pointers.Click(SceneNode.Roots.SelectMany(root => root.GetAllBelow<Label>())
        .First(label => label.SceneNode.Active && label.Text == Texts.Get(text)).SceneNode);

    /// <summary>Logs in, chooses a name, and goes to the main screen.</summary>
    protected void EnterHall(string name)
    {
        LogIn();
        UISetUserName.Instance.NameInput.Text = name;
        Press("Hall_Enter");
        Until(() => UIHallMain.HasInstance);
        Frames(2);
    }

    /// <summary>Logs in, up to the choice of a name.</summary>
    protected void LogIn()
    {
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        Press("Hall_Enter");
        Until(() => UISetUserName.HasInstance);
    }

    /// <summary>Logs in again as after a lost connection, so that the server sends all data again.</summary>
    protected void LogInAgain()
    {
        var isDone = false;
        HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, reply => isDone = reply is { Rsp.ErrCode: 0 });
        Until(() => isDone);
        Frames(2);
    }

    /// <summary>Waits until no request is pending.</summary>
    protected void WaitForReplies()
    {
        Frames(30);
        Until(() => !Enum.GetValues<Msg.CSMsgID>().Any(Server.IsPending));
        Frames(2);
    }

    /// <summary>Ends the battle as soon as it has started, and closes its results. A team stays together.</summary>
    protected void PlayBattle()
    {
        EndBattle();
        Press("Result_On");
        Until(() => !HallEvalState.IsInstanceActive || (UIBattleAwardExt.HasInstance && UIBattleAwardExt.Instance.ObjBtns.ActiveSelf));
        if (HallEvalState.IsInstanceActive)
            Press(SelfPlayerInfo.Instance.TeamInfo.IsValid ? "Battle_Again" : "Hall_Back");
        Frames(2);
    }

    /// <summary>Ends the battle as soon as it has started, and waits for its results.</summary>
    protected void EndBattle()
    {
        HallMainState.DontShowPopups = true;
        Until(() => GameStuff.GameContext is { Started: true });
        EndBattleNow();
        Until(() => SkipResultBanner() || UIBattleResultTeam.HasInstance);
        Until(() => UIBattleResultTeam.HasInstance);
    }

    /// <summary>Ends the battle for all of its players.</summary>
    protected static void EndBattleNow()
    {
        if (GameStuff.GameContext == null || BattleState.IsNetworkBattle)
            ServerHost.Instance.Server!.Battles.ForEach(battle => battle.EndNow());
        else
            GameStuff.GameContext.SendFinishSignal();
    }

    /// <summary>Lets another player log in to the same server.</summary>
    protected Friend ConnectFriend(string name)
    {
        var friend = new Friend(name, GameServer.Find(ServerFolder)!);
        _friends.Add(friend);
        Until(() => friend.IsLoggedIn);
        return friend;
    }

    /// <summary>Handles a message as if the server had sent it.</summary>
    protected static void Receive(TcpNetwork link, IMessage message)
    {
        var msg = Envelope.Wrap(message);
        link.HandleMsg(msg.Head.MsgId, msg);
    }

    // True while a connection is being opened. That takes real time, but its timeout runs in game time, which must not get ahead.
    private static bool IsConnecting =>
        ServerHost.HasInstance && ServerHost.Instance.Enabled
        && BattleConnector.HasInstance && BattleConnector.Instance.TcpNetwork.State is NetworkState.Connecting or NetworkState.Logining;

    // True if sockets need real time between two frames: while connecting, and for encrypted connections, which use other threads. Other
    // messages arrive at once.
    private bool NeedsRealTime => !BattleRunState.IsInstanceActive
        && (IsOpenToFriends || _friends.Count > 0 || !HallConnector.Instance.HallNetwork.Logined);

    protected override void Until(Func<bool> done, [CallerArgumentExpression(nameof(done))] string what = "")
    {
        var stopwatch = Stopwatch.StartNew();
        for (var i = 0; (i < MaxFrames || stopwatch.Elapsed.TotalSeconds < MaxSeconds) && !done(); i++)
        {
            Frames(1);
            _friends.ForEach(friend => friend.Update());
            if (IsConnecting)
                Thread.Sleep((int)(Step * 1000));
            else if (i % 8 == 0 || NeedsRealTime)
                Thread.Sleep(1);
        }
        Assert.True(done(), $"Timeout while waiting for: {what}. Open: {string.Join(", ", OpenScreens())}");
    }

    private static IEnumerable<string> OpenScreens() =>
        from canvas in SceneNode.Roots.SelectMany(root => root.GetAllBelow<Canvas>())
        where canvas.SceneNode.Active
        select canvas.ObjectName;

    /// <summary>Fails if the condition takes too long in game time, which does not depend on the machine's load.</summary>
    protected void UntilSoon(Func<bool> condition)
    {
        var start = Clock.RealTime;
        Until(condition);
        Assert.InRange(Clock.RealTime - start, 0, MaxDelay);
    }

    /// <summary>Skips the banner at the end of a battle. Returns false if there is none.</summary>
    public static bool SkipResultBanner()
    {
        return Skip<UIBattleEndWin>() || Skip<UIBattleEndLose>() || Skip<UIBattleEndDraw>() || Skip<UIBattleEndDefense>();

        static bool Skip<T>() where T : UIBattleEnd<T> => UIBattleEnd<T>.HasInstance && (UIBattleEnd<T>.Instance.Finish = true);
    }
}
