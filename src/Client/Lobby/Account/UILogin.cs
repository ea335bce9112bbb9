namespace Skirmish.Client;

/// <summary>The title screen. Known players are signed in at once; new ones, and those who signed out, press a button.</summary>
[ResourceConfig("UI/Hall/UILogin")]
public sealed class UILogin : UIMenu<UILogin>
{
    // Seconds in which the player is not told of failed attempts.
    private const double Quiet = 5;

    public UIGameStart GameStart;
    public Label Version;

    /// <summary>Shown unless the player is signed in by itself.</summary>
    public SceneNode LoginBtnsNode;

    /// <summary>Leads to the other accounts of this machine, or, for whoever was never here, to the key of one from elsewhere.</summary>
    public Label TxtOthers;

    /// <summary>His place in the queue before a full server.</summary>
    public Label TxtQueue;

    private bool _signsIn = AgreeTermsOfUse && AppConst.AccountAutoLogin;
    private double _start = Clock.RealTime;

    /// <summary>The player has signed in once, and with it accepted the terms.</summary>
    public static bool AgreeTermsOfUse
    {
        get => Settings.GetInt("AGREE_TERMS_OF_USE") != 0;
        set
        {
            if (value != AgreeTermsOfUse)
                Settings.Set("AGREE_TERMS_OF_USE", value ? 1 : 0);
        }
    }

    /// <summary>What may be wrong when no server answers. A friend may have closed his game.</summary>
    public static string NobodyOpens => Texts.Get(HomeHost.HasInstance ? "NetworkError" : "Login_FriendAway");

    // Maybe he was refused, and so never came to have a name.
    private static bool IsKnownHere => Profile.All.Count > 0 || AgreeTermsOfUse;

    protected override void Initialize()
    {
        if (Device.CannotSaveData)
            UIPopupDialog.Open1(null, Texts.Get("Login_Forgetful"), Texts.Get("Ok"));
        CheckUpdates();
    }

    protected override void Uninitialize() => FrameLimiter.Rate = GameSettings.Instance.FrameRate;

    protected override void OnLateUpdate()
    {
        // Signing in asks the server several things, each in a frame of its own.
        FrameLimiter.Rate = _signsIn ? 60 : GameSettings.Instance.FrameRate;

        var waiting = HallConnector.Instance.WaitPlayerCount;
        TxtQueue.Text = waiting == 0 ? "" : $"{Texts.Get("Login_Prompt_01")}\n{Texts.Get("Login_Prompt_02", waiting)}";
    }

    [Control]
    private void OnLoginClick()
    {
        AgreeTermsOfUse = AppConst.AccountAutoLogin = true;
        (_signsIn, _start) = (true, Clock.RealTime);
        CheckUpdates();
    }

    /// <summary>Another account.</summary>
    [Control]
    private void OnClickProfiles()
    {
        if (IsKnownHere)
            UIProfiles.Show(OnLoginClick);
        else
            UIPopupKey.Show(OnLoginClick);
    }

    [Control]
    private void OnClickTermsOfUse() => UIPopupUsage.ShowPopup();

    private void CheckUpdates()
    {
        LoginBtnsNode.SetActive(false);
        GameStart.Initialize(OnUpdatesChecked);
    }

    private void OnUpdatesChecked(string? problem)
    {
        Version.Text = $"{Device.Version} (r{ResManager.ReadResVer()})";
        if (!_signsIn)
            Ask();
        else if (problem != null)
            TryAgain(problem);
        else
        {
            StatisticHost.RecordCustom("ServerLogin", []);
            HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, OnLogin);
        }
    }

    private void OnLogin(Transport.CSTcpMsg? reply)
    {
        if (reply is { Rsp.ErrCode: 0 })
            Boot.Instance.Fsm.EnterState(OnlineState.Name);
        else if (reply == null && AppConst.AccountAutoLogin)
            TryAgain(NobodyOpens);
        else
            Ask();
    }

    // The server inside the game may be starting just now.
    private void TryAgain(string problem)
    {
        if (Clock.RealTime - _start < Quiet)
        {
            Delay(CheckUpdates, after: 1);
            return;
        }

        // He may be reading already that the house has closed.
        if (!UIPopupDialog.IsVisable)
            UIPopupDialog.Open1(null, HomeHost.Problem ?? problem, Texts.Get("Ok"));
        Ask();
    }

    private void Ask()
    {
        _signsIn = false;
        TxtOthers.Text = Texts.Get(IsKnownHere ? "Profile_Other" : "Profile_Key");
        LoginBtnsNode.SetActive(true);
    }
}
