using System.Text.Json.Nodes;

namespace Skirmish.Lobby;

public enum eSDKLoginResult { Success, Failed, Cancel, Switch }

/// <summary>
/// Base class of plug-ins that handle the logins of one channel in place of the <see cref="IHostActivity"/>. <see
/// cref="AccountPayBridge"/> creates one instance of each derived class.
/// </summary>
[TypeRegister(typeof(PlatformBase), ignoreThisType: true)]
public abstract class PlatformBase
{
    public readonly Signal<(eSDKLoginResult Result, string Param)> LoginResultCallback = new();
    public readonly Signal<(bool Success, string Param)> LogoutResultCallback = new();
    public readonly Signal<(AccountPayBridge.PayResult Result, string Param)> PayResultCallback = new();

    public abstract int ChannelId { get; }

    /// <summary>Starts a login. Its result is reported with <see cref="NotifyLoginResult"/>.</summary>
    public abstract void DoLogin();

    public abstract void DoLogout();

    public abstract void DoPay(PaymentInfo payment);

    protected void NotifyLoginResult(eSDKLoginResult result, string param) => LoginResultCallback.Raise((result, param));

    protected void NotifyLogoutResult(bool success, string param) => LogoutResultCallback.Raise((success, param));

    protected void NotifyPayResult(AccountPayBridge.PayResult result, string param) => PayResultCallback.Raise((result, param));

    /// <param name="credentials">Sent to the server with the login.</param>
    protected void NotifyLoginSuccess(params (string Name, string Value)[] credentials)
    {
        var json = new JsonObject { [AccountPayBridge.ChannelIdEntry] = ChannelId };
        foreach (var (name, value) in credentials)
            json[name] = value;
        NotifyLoginResult(eSDKLoginResult.Success, json.ToJsonString());
    }
}
