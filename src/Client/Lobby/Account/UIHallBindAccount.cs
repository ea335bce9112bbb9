using Skirmish.Home;

namespace Skirmish.Client;

/// <summary>How the player signs in: from this machine by itself, from others with a key, which is shown only once.</summary>
[ResourceConfig("UI/Hall/UIHallBindAccount")]
public sealed class UIHallBindAccount : HallScreen<UIHallBindAccount>
{
    private const int Attempts = 3;

    public PlayerView Player;
    public Label Version;

    /// <summary>Before there is a key, and then with it.</summary>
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
        var key = Keys.Make();

        // Whoever makes a new one may have lost the old one, or more. The link comes back by itself, with another secret.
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
