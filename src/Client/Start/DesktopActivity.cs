using System.Globalization;
using System.Text.Json.Nodes;
using Skirmish.Backend;

namespace Skirmish.Client;

/// <summary>
/// The platform of a desktop system. Players log in with an account of this machine, see <see cref="Profile"/>, or with the key of an
/// account from another machine. Payments cost nothing.
/// </summary>
public sealed class DesktopActivity : IHostActivity
{
    private const int GuestChannel = (int)Msg.CHANELTYPE.Guest;
    private const int KeyChannel = (int)Msg.CHANELTYPE.VrnJp;

    private static AccountPayBridge Bridge => AccountPayBridge.Instance;

    // HallConnector adds the id and the secret of the account, because they differ between servers.
    private static string Credentials => Profile.Key == ""
        ? new JsonObject { [AccountPayBridge.ChannelIdEntry] = GuestChannel }.ToJsonString()
        : CredentialsOf(Profile.Key);

    /// <summary>Logs in with another account, after the player has chosen it in <see cref="Profile"/>.</summary>
    public static void SwitchAccount() => Bridge.OnSwitchAccount(Credentials);

    public int[] DoGetSupportChannelTypes() =>
        PelcaPlatform.IsConfigured ? [GuestChannel, KeyChannel, (int)Msg.CHANELTYPE.Pelca] : [GuestChannel, KeyChannel];

    public void DoLogin(int channelId, bool isBinding)
    {
        if (isBinding)
            Bridge.OnLoginSuccess(CredentialsOf(ReplaceKey()));
        else if (channelId == KeyChannel)
            UIPopupKey.Show(Msg.CHANELTYPE.VrnJp, _ => Bridge.OnLoginSuccess(Credentials), Bridge.OnLoginCancel);
        else
            Bridge.OnLoginSuccess(Credentials);
    }

    public void DoLogout(string unused) => Bridge.OnLogoutSuccess();

    public void SetUserInfo(string json) => Profile.SaveSummary(JsonRecord.Read<UserInfo>(json)!);

    public bool HasUserCenter() => true;

    public void ShowUserCenter() => HallState.Go(HallBindAccountState.Name);

    public void DoPay(string json)
    {
        var product = (string)JsonNode.Parse(json)!["product_id"]!;
        UIPlayMoney.Show(ShopMgr.GetChargeDataById(uint.Parse(product, CultureInfo.InvariantCulture))!);
    }

    public bool HasReviewWindow() => GlobalConfig.Instance.ReviewPage != "";

    public void ShowReviewWindow() => Browser.Open(GlobalConfig.Instance.ReviewPage);

    private static string CredentialsOf(string key) =>
        new JsonObject { [AccountPayBridge.ChannelIdEntry] = KeyChannel, ["key"] = key }.ToJsonString();

    // The old key may be compromised, and the device secret too, so both are replaced. The client reconnects automatically with the new
    // secret.
    private static string ReplaceKey()
    {
        Profile.RenewSecret();
        HallConnector.Instance.Disconnect();
        return Authentication.CreateKey();
    }
}
