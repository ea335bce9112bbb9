namespace Skirmish.Client;

/// <summary>
/// The title screen. Known players are logged in automatically. New players, and those who have logged out, press a button.
/// </summary>
[ResourceConfig("UI/Hall/UILogin")]
public sealed class UILogin : UIMenu<UILogin>
{
    private const string TermsKey = "AGREE_TERMS_OF_USE";

    // Failed attempts are repeated silently for this many seconds.
    private const double SilentSeconds = 5;

    // If the platform does not answer within this time, the player can try again.
    private const float PlatformTimeout = 3;

    public UIGameStart GameStart;
    public Label Version;

    /// <summary>Shown unless the player is logged in automatically.</summary>
    public SceneNode LoginBtnsNode;

    /// <summary>The name of the account that the player has used last.</summary>
    public Label TxtLastLoginChannel;

    /// <summary>Text of the button for other accounts and login channels. If there is only one other channel, its text.</summary>
    public Label TxtOthers;

    /// <summary>Opens the operator's website. Hidden if there is none.</summary>
    public Button BtnOffical;

    /// <summary>The number of players ahead in the login queue of a full server.</summary>
    public Label TxtQueue;

    // The edition for Japan lets the player choose each time.
    private bool _isLoggingIn = AgreeTermsOfUse && AppConst.AccountAutoLogin && AppUtil.GetBuildChannelId() != "jp";
    private double _start = Clock.RealTime;
    private int _selectChannelId = AccountPayBridge.AnyChannel;

    /// <summary>True if the player has accepted the terms of use. Pressing the login button accepts them.</summary>
    public static bool AgreeTermsOfUse
    {
        get => Settings.GetInt(TermsKey) != 0;
        set
        {
            if (value != AgreeTermsOfUse)
                Settings.Set(TermsKey, value ? 1 : 0);
        }
    }

    /// <summary>
    /// The message if no server answers. Without a local server, it says that the friend who hosts the game may have closed it.
    /// </summary>
    public static string NoServerMessage => Texts.Get(ServerHost.HasInstance ? "NetworkError" : "Login_FriendAway");

    private static AccountPayBridge Platform => AccountPayBridge.Instance;

    // The only other way to log in. Null if the player has a choice.
    private static int? OnlyOtherWay =>
        Profile.All.Count == 0 && !Profile.IsRejected && Platform.LoginWays is [var channelId] ? channelId : null;

    private static string OfficialSite => GlobalConfig.Instance.GetDownloadChannelConfig().OfficelUrl;

    protected override void Initialize()
    {
        if (Device.CannotSaveData)
            UIPopupDialog.Open1(null, Texts.Get("Login_Forgetful"), Texts.Get("Ok"));
        this.Listen(Platform.LoginCallBack, login => OnSDKLogin(login.Result, login.Param));
        this.Watch(RefreshLoginState, Platform.LoginChannelUpdateCallBack);
        CheckUpdates();
    }

    protected override void Uninitialize() => FrameLimiter.Rate = GameSettings.Instance.FrameRate;

    protected override void OnLateUpdate()
    {
        // The login sends several requests, one per frame, so a low frame rate would slow it down.
        FrameLimiter.Rate = _isLoggingIn ? 60 : GameSettings.Instance.FrameRate;

        var waiting = HallConnector.Instance.WaitPlayerCount;
        TxtQueue.Text = waiting == 0 ? "" : $"{Texts.Get("Login_Prompt_01")}\n{Texts.Get("Login_Prompt_02", waiting)}";
    }

    [Control]
    private void OnLoginClick() => StartLogin(AccountPayBridge.AnyChannel);

    /// <summary>Logs in with another account.</summary>
    [Control]
    private void OnClickProfiles()
    {
        if (OnlyOtherWay is { } channelId)
            StartLogin(channelId);
        else
            UIProfiles.Show(StartLogin);
    }

    [Control]
    private void OnClickTermsOfUse() => UIPopupUsage.ShowPopup();

    [Control]
    private void OnClickOffical() => Browser.Open(OfficialSite);

    // Keys and accounts elsewhere are only needed for the first login from a machine. From then on, it logs in as that account by itself.
    private void RefreshLoginState()
    {
        TxtOthers.Text = OnlyOtherWay is { } channelId ? AccountPayBridge.GetChannelText(channelId) : Texts.Get("Profile_Other");
        var name = Profile.All.Count > 0 ? Profile.NameOf(Profile.Id) : "";
        TxtLastLoginChannel.Text = Texts.Get("LoginWay_Guest", name);
        TxtLastLoginChannel.SceneNode.SetActive(name != "");
    }

    private void StartLogin(int channelId)
    {
        // New players have not decided yet, and accept the terms by logging in.
        if (Settings.Has(TermsKey) && !AgreeTermsOfUse)
        {
            UIPopupUsage.ShowPopup();
            return;
        }
        (_isLoggingIn, _start, _selectChannelId) = (true, Clock.RealTime, channelId);
        CheckUpdates();
    }

    private void CheckUpdates()
    {
        LoginBtnsNode.SetActive(false);
        GameStart.Initialize(OnUpdatesChecked);
    }

    private void OnUpdatesChecked(string? error)
    {
        Version.Text = $"{Device.Version} (r{ResManager.ReadResVer()})";
        if (!_isLoggingIn)
            ShowButtons();
        else if (error != null)
            Retry(error);
        else
            SDKLogin();
    }

    // An earlier login on the platform can still be used if the server did not answer.
    private void SDKLogin()
    {
        if (Platform.HasAuthInfo && (_selectChannelId == AccountPayBridge.AnyChannel || _selectChannelId == Platform.CurrentChannelId))
        {
            LoginToHall();
            return;
        }
        Delay(OnNoAnswer, PlatformTimeout);
        Platform.Login(_selectChannelId, isBinding: false);
    }

    // The platform may still wait for the player's input.
    private void OnNoAnswer()
    {
        if (!UIPopupManager.Instance.HasPopup)
            ShowButtons();
    }

    private void OnSDKLogin(eSDKLoginResult result, string authParam)
    {
        CancelDelays();
        switch (result)
        {
            case eSDKLoginResult.Success:
                Platform.UpdateAuthDict(AccountPayBridge.ParaseAuthParam(authParam));
                LoginToHall();
                break;
            case eSDKLoginResult.Switch:
                StartLogin(AccountPayBridge.AnyChannel);
                break;
            case eSDKLoginResult.Failed:
                Platform.ClearAuthCache();
                Log.Warning($"The login on the platform has failed: {authParam}");

                // A stack trace may follow, which is only for the log.
                UIPopupTips.Show(Markup.Literal(authParam.Split('\n')[0]));
                OnLoginFail();
                break;
            case eSDKLoginResult.Cancel:
                OnLoginFail();
                break;
        }
    }

    private void LoginToHall()
    {
        AgreeTermsOfUse = AppConst.AccountAutoLogin = true;
        LoginBtnsNode.SetActive(false);
        StatisticHost.RecordCustom("ServerLogin", []);
        HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, OnLogin);
    }

    private void OnLogin(Transport.CSTcpMsg? reply)
    {
        if (reply is { Rsp.ErrCode: 0 })
            Boot.Instance.Fsm.EnterState(OnlineState.Name);
        else if (reply == null && AppConst.AccountAutoLogin)
            Retry(NoServerMessage);
        else
            OnLoginFail();
    }

    // The local server may still be starting.
    private void Retry(string error)
    {
        if (Clock.RealTime - _start < SilentSeconds)
        {
            Delay(CheckUpdates, after: 1);
            return;
        }

        // The message that the server has closed may already be open.
        if (!UIPopupDialog.IsVisable)
            UIPopupDialog.Open1(null, ServerHost.Problem ?? error, Texts.Get("Ok"));
        OnLoginFail();
    }

    private void OnLoginFail()
    {
        _isLoggingIn = false;
        ShowButtons();
    }

    private void ShowButtons()
    {
        RefreshLoginState();
        BtnOffical.SceneNode.SetActive(OfficialSite != "");
        LoginBtnsNode.SetActive(true);
    }
}
