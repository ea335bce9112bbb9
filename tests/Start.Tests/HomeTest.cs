using System.Diagnostics;
using System.Runtime.CompilerServices;
using Google.Protobuf;
using Skirmish.Home;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>The game as it starts, with its own server inside.</summary>
public abstract class HomeTest : SceneTest
{
    private const int Longest = 3000;
    private const double LongestSeconds = 20;

    // Seconds in which a player notices no delay that matters.
    private const double Moment = 3;

    private readonly List<Friend> _friends = [];

    protected HomeTest()
    {
        Display.Size = new(960, 540);
        Boot.CreateInstance();
        UILogin.AgreeTermsOfUse = false;
        HomeHost.Prepare(House, FriendsMayCome);
        // Whoever was here in another test has read the news.
        Profile.ChooseNew();
        Entrance.Enter(StartOptions.Read([])!);
        if (!IsTaught)
            GuideManager.DestroyInstance();
    }

    /// <summary>The game explains itself to a newcomer. Most tests know it already.</summary>
    protected virtual bool IsTaught => false;

    /// <summary>Friends may come in.</summary>
    protected virtual bool FriendsMayCome => false;

    protected DirectoryInfo House { get; } = Directory.CreateTempSubdirectory("house");

    public override void Dispose()
    {
        _friends.ForEach(friend => friend.Leave());
        Boot.Instance.Fsm.LeaveCurrentState();
        LobbyHost.Stop();
        (TcpNetwork.DefaultCryptKey, ServerCertificate.Expected) = ([], []);
        House.Delete(recursive: true);
        base.Dispose();
    }

    /// <summary>The button with this text that is to be seen.</summary>
    protected static void Press(string text) => Pointers.Click(SceneNode.Roots.SelectMany(root => root.GetAllBelow<Label>())
        .First(label => label.SceneNode.Active && label.Text == Texts.Get(text)).SceneNode);

    /// <summary>The first evening, as far as the hall.</summary>
    protected void EnterHall(string name)
    {
        ComeIn();
        UISetUserName.Instance.NameInput.Text = name;
        Press("Hall_Enter");
        Until(() => UIHallMain.HasInstance);
        Frames(2);
    }

    /// <summary>Past the title, as far as the question for a name.</summary>
    protected void ComeIn()
    {
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        Press("Hall_Enter");
        Until(() => UISetUserName.HasInstance);
    }

    /// <summary>As after a lost link: everything is told anew.</summary>
    protected void SignInAgain()
    {
        var told = false;
        HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, reply => told = reply is { Rsp.ErrCode: 0 });
        Until(() => told);
        Frames(2);
    }

    /// <summary>Until the server has answered all that was asked.</summary>
    protected void HearAll()
    {
        Frames(30);
        Until(() => !Enum.GetValues<Msg.CSMsgID>().Any(Server.IsPending));
        Frames(2);
    }

    /// <summary>Ends the battle as soon as it has begun, and looks at what it was good for. Whoever has a team stays with it.</summary>
    protected void PlayBattle()
    {
        EndBattle();
        Press("Result_On");
        Until(() => !HallEvalState.IsInstanceActive || (UIBattleAwardExt.HasInstance && UIBattleAwardExt.Instance.ObjBtns.ActiveSelf));
        if (HallEvalState.IsInstanceActive)
            Press(SelfPlayerInfo.Instance.TeamInfo.IsValid ? "Battle_Again" : "Hall_Back");
        Frames(2);
    }

    /// <summary>Ends the battle as soon as it has begun, as far as its result.</summary>
    protected void EndBattle()
    {
        HallMainState.DontShowPopups = true;
        Until(() => GameStuff.GameContext is { Started: true });
        CutShort();
        Until(() => PressOn() || UIBattleResultTeam.HasInstance);
        Until(() => UIBattleResultTeam.HasInstance);
    }

    /// <summary>The battle ends for all who are in it.</summary>
    protected static void CutShort()
    {
        if (GameStuff.GameContext == null || BattleState.IsNetworkBattle)
            HomeHost.Instance.Home!.Battles.ForEach(battle => battle.EndNow());
        else
            GameStuff.GameContext.SendFinishSignal();
    }

    /// <summary>Somebody else comes to the same house.</summary>
    protected Friend Welcome(string name)
    {
        var friend = new Friend(name, HomeServer.Find(House)!);
        _friends.Add(friend);
        Until(() => friend.IsHere);
        return friend;
    }

    /// <summary>As if its server had just said so.</summary>
    protected static void Hear(TcpNetwork link, IMessage news)
    {
        var msg = Envelope.Put(news);
        link.HandleMsg(msg.Head.MsgId, msg);
    }

    // A busy machine takes its time with real sockets, and whoever waits for them counts by the game's clock.
    private static bool IsCalling =>
        HomeHost.HasInstance && HomeHost.Instance.Enabled
        && BattleConnector.HasInstance && BattleConnector.Instance.TcpNetwork.State is NetworkState.Connecting or NetworkState.Logining;

    // The system opens lines in its own time, and those of friends need other threads for every word. Over all others a word
    // is there at once.
    private bool IsSlow => !BattleRunState.IsInstanceActive
        && (FriendsMayCome || _friends.Count > 0 || !HallConnector.Instance.HallNetwork.Logined);

    protected override void Until(Func<bool> done, [CallerArgumentExpression(nameof(done))] string what = "")
    {
        var watch = Stopwatch.StartNew();
        for (var i = 0; (i < Longest || watch.Elapsed.TotalSeconds < LongestSeconds) && !done(); i++)
        {
            Frames(1);
            _friends.ForEach(friend => friend.Update());
            if (IsCalling)
                Thread.Sleep((int)(Step * 1000));
            else if (i % 8 == 0 || IsSlow)
                Thread.Sleep(1);
        }
        Assert.True(done(), $"It never came: {what}. Open: {string.Join(", ", OpenScreens())}");
    }

    private static IEnumerable<string> OpenScreens() =>
        from canvas in SceneNode.Roots.SelectMany(root => root.GetAllBelow<Canvas>())
        where canvas.SceneNode.Active
        select canvas.ObjectName;

    /// <summary>By the game's own clock, which a busy machine doesn't hurry.</summary>
    protected void Soon(Func<bool> isSo)
    {
        var start = Clock.RealTime;
        Until(isSo);
        Assert.InRange(Clock.RealTime - start, 0, Moment);
    }

    /// <summary>Past the words that end a battle; false while there are none.</summary>
    public static bool PressOn()
    {
        return GoOn<UIBattleEndWin>() || GoOn<UIBattleEndLose>() || GoOn<UIBattleEndDraw>() || GoOn<UIBattleEndDefense>();

        static bool GoOn<T>() where T : UIBattleEnd<T> => UIBattleEnd<T>.HasInstance && (UIBattleEnd<T>.Instance.Finish = true);
    }
}
