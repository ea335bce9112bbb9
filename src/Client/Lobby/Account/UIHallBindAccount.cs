using Skirmish.Backend;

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
    }

    [Control]
    private void OnClickBind()
    {
        var key = Authentication.CreateKey();

        // The old key may be compromised, and the device secret too, so both are replaced. The client reconnects automatically with the new
        // secret.
        Profile.RenewSecret();
        HallConnector.Instance.Disconnect();
        SelfPlayerInfo.Instance.ReqBindAccount(
            Msg.CHANELTYPE.VrnJp, new Dictionary<string, string> { ["key"] = key }, Attempts, () => ShowKey(key));
    }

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
        if (!this)
            return;
        TxtKey.Text = key;
        ObjNoKey.SetActive(false);
        ObjKey.SetActive(true);
    }
}

public sealed class HallBindAccountState : HallScreenState<HallBindAccountState, UIHallBindAccount>;
