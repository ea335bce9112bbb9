namespace Skirmish.Client;

/// <summary>
/// Shows how the player logs in: automatically on this machine, and on others with a key or an account on another login channel. The key is
/// shown only once.
/// </summary>
[ResourceConfig("UI/Hall/UIHallBindAccount")]
public sealed class UIHallBindAccount : HallScreen<UIHallBindAccount>
{
    private const int Attempts = 3;

    public PlayerView Player;
    public Label Version;

    /// <summary>The contents before and after the key was created.</summary>
    public SceneNode ObjNoKey;
    public SceneNode ObjKey;
    public Label TxtKey;

    /// <summary>A button for each login channel of the platform.</summary>
    public RowList LoginWayBtns;

    protected override void Initialize()
    {
        Version.Text = $"{Device.Version} (r{ResManager.ReadResVer()})";
        Player.Show(SelfPlayerInfo.Instance.PlayerInfo);
        ObjKey.SetActive(false);
        LoginWayBtns.Fill(AccountPayBridge.Instance.LoginWays, (LoginWayButton row, int channelId) => row.Init(
            channelId == (int)Msg.CHANELTYPE.VrnJp ? Texts.Get("Account_Key_New") : AccountPayBridge.GetChannelText(channelId),
            () => AccountPayBridge.Instance.Login(channelId, isBinding: true)));
        this.Listen(AccountPayBridge.Instance.LoginCallBack, login => OnSDKLogin(login.Result, login.Param));
    }

    private void OnSDKLogin(eSDKLoginResult result, string authParam)
    {
        if (result is eSDKLoginResult.Success or eSDKLoginResult.Switch)
            StartBindAccount(AccountPayBridge.ParaseAuthParam(authParam));
        else if (result == eSDKLoginResult.Failed)
            UIPopupTips.Show(Markup.Literal(authParam));
    }

    private void StartBindAccount(Dictionary<string, string> credentials) => SelfPlayerInfo.Instance.ReqBindAccount(
        (Msg.CHANELTYPE)AccountPayBridge.GetChannelIdFromAuthDict(credentials), credentials, Attempts,
        () => ShowKey(credentials.GetValueOrDefault("key", "")));

    [Control]
    private void OnClickCopy()
    {
        Clipboard.Text = TxtKey.Text;
        UIPopupTips.ShowLocalized("CopySuccess");
    }

    [Control]
    private void OnClickLogout() => OnlineState.ProcessLogout(platformLogout: true);

    private void ShowKey(string key)
    {
        if (!this || key == "")
            return;
        TxtKey.Text = key;
        ObjNoKey.SetActive(false);
        ObjKey.SetActive(true);
    }
}

public sealed class HallBindAccountState : HallScreenState<HallBindAccountState, UIHallBindAccount>;
