namespace Skirmish.Client;

/// <summary>Shows how the player logs in: automatically on this machine, and with a key on others. The key is shown only once.</summary>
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

    protected override void Initialize()
    {
        Version.Text = $"{Device.Version} (r{ResManager.ReadResVer()})";
        Player.Show(SelfPlayerInfo.Instance.PlayerInfo);
        ObjKey.SetActive(false);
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
    private void OnClickBind() => AccountPayBridge.Instance.Login((int)Msg.CHANELTYPE.VrnJp, isBinding: true);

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
