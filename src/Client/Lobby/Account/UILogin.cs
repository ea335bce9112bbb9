namespace Skirmish.Client;

/// <summary>The title screen. Known players are signed in at once; new ones, and those who signed out, press a button.</summary>
[ResourceConfig("UI/Hall/UILogin")]
public sealed class UILogin : UIMenu<UILogin>
{
    // Without a word to the player; a second between them.
    private const int QuietAttempts = 5;

    public UIGameStart GameStart;
    public Label Version;

    /// <summary>Shown while the player is asked.</summary>
    public SceneNode LoginBtnsNode;

    /// <summary>For those who share the machine with somebody who was here before, or come to a friend's house from another one.</summary>
    public SceneNode Others;
    public Label TxtOthers;

    /// <summary>Shown while there are others before him.</summary>
    public Label TxtQueue;

    private bool _comesIn = AgreeTermsOfUse && AppConst.AccountAutoLogin;
    private int _attempts;

    /// <summary>He has come in once, and knows what the game keeps and tells of him.</summary>
    public static bool AgreeTermsOfUse
    {
        get => Settings.GetInt("AGREE_TERMS_OF_USE") != 0;
        set
        {
            if (value != AgreeTermsOfUse)
                Settings.Set("AGREE_TERMS_OF_USE", value ? 1 : 0);
        }
    }

    private static bool IsKnownHere => Profile.All.Count > 0;

    protected override void Initialize()
    {
        Others.SetActive(IsKnownHere || !HomeHost.HasInstance);
        TxtOthers.Text = Texts.Get(IsKnownHere ? "Profile_Other" : "Profile_Key");
        LookForNews();
    }

    protected override void OnLateUpdate()
    {
        var waiting = HallConnector.Instance.WaitPlayerCount;
        TxtQueue.Text = waiting == 0 ? "" : Texts.Get("Login_Prompt_02", waiting);
    }

    [Control]
    private void OnLoginClick()
    {
        AgreeTermsOfUse = AppConst.AccountAutoLogin = true;
        (_comesIn, _attempts) = (true, 0);
        LookForNews();
    }

    /// <summary>Somebody else sits at the machine now.</summary>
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

    private void LookForNews()
    {
        LoginBtnsNode.SetActive(false);
        GameStart.Initialize(OnLookedForNews);
    }

    private void OnLookedForNews(string? problem)
    {
        Version.Text = $"{Device.Version} (r{ResManager.ReadResVer()})";
        if (!_comesIn)
            LoginBtnsNode.SetActive(true);
        else if (problem != null)
            TryAgain(problem);
        else
            HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, OnLogin);
    }

    private void OnLogin(Transport.CSTcpMsg? reply)
    {
        if (reply is { Rsp.ErrCode: 0 })
            Boot.Instance.Fsm.EnterState(OnlineState.Name);
        else if (reply == null && AppConst.AccountAutoLogin)
            TryAgain(Texts.Get("NetworkError"));
        else
            Ask();
    }

    // The house may be opening just now.
    private void TryAgain(string problem)
    {
        if (++_attempts < QuietAttempts)
        {
            Delay(LookForNews, after: 1);
            return;
        }
        UIPopupDialog.Open1(null, HomeHost.IsDamaged ? Texts.Get("Login_Damaged") : problem, Texts.Get("Ok"));
        Ask();
    }

    private void Ask()
    {
        _comesIn = false;
        LoginBtnsNode.SetActive(true);
    }
}
