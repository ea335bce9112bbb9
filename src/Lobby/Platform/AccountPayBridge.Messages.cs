using System.Globalization;

namespace Skirmish.Lobby;

/// <content>The answers of the <see cref="IHostActivity"/>, and the results of plug-ins, which are handled in the same way.</content>
public sealed partial class AccountPayBridge
{
    public const int ShareCancelled = 1;

    private const int ShareFailed = 2;

    public void OnLoginSuccess(string authParam)
    {
        LobbyHost.RecordEvent("SdkLoginSuccess");
        LoginCallBack.Raise((eSDKLoginResult.Success, authParam));
    }

    /// <param name="message">Shown to the player.</param>
    public void OnLoginFailed(string message) => LoginCallBack.Raise((eSDKLoginResult.Failed, message));

    public void OnLoginCancel() => LoginCallBack.Raise((eSDKLoginResult.Cancel, ""));

    /// <summary>The player has chosen another account on the platform, at any time.</summary>
    public void OnSwitchAccount(string authParam)
    {
        UpdateAuthDict(ParaseAuthParam(authParam));
        LoginCallBack.Raise((eSDKLoginResult.Switch, authParam));
        SwitchAccountDlg.Raise(authParam);
    }

    public void OnLogoutSuccess() => FinishLogout(isSuccess: true);

    public void OnLogoutFailed() => FinishLogout(isSuccess: false);

    public void OnPaySuccess(string text) => FinishPayment(PayResult.Success, text);

    public void OnPayFailed(string text) => FinishPayment(PayResult.Fail, text);

    public void OnPayCancel(string text) => FinishPayment(PayResult.Cancel, text);

    /// <summary>The platform does not know yet whether the payment was successful.</summary>
    public void OnPayUnknown(string text) => FinishPayment(PayResult.Unknown, text);

    /// <summary>The player wants to close the game.</summary>
    public void OnExitSuccess() => LobbyHost.Navigator.Quit();

    /// <summary>The platform offers other login channels, or has chosen another one.</summary>
    public void OnLoginChannelUpdate()
    {
        _channelTypes = null;
        LoginChannelUpdateCallBack.Raise();
    }

    /// <param name="text">The name of the social network and the result, separated by ";" or ",".</param>
    public void OnShareResult(string text)
    {
        if (text.Split(';', ',') is [var platform, var code])
            ShareCallback.Raise((platform, int.TryParse(code, CultureInfo.InvariantCulture, out var result) ? result : ShareFailed));
    }

    public void OnReceiptNeedVerify(string receipt) => ReceiptCallback.Raise(receipt);

    /// <summary>A message of the customer service. One kind contains the number of answers that the player has not read.</summary>
    public void OnMessageReceived(string json)
    {
        var message = ParaseAuthParam(json);
        if (message.GetValueOrDefault("code") != "1" || message.GetValueOrDefault("type") != "2001"
            || !message.TryGetValue("data", out var count))
            return;
        UnreadAnswerCnt = int.TryParse(count, CultureInfo.InvariantCulture, out var number) ? number : 0;
        UnreadAnswerChgDlg.Raise();
    }

    private void AddPlugin(PlatformBase plugin)
    {
        _platformDict[plugin.ChannelId] = plugin;
        plugin.LoginResultCallback.Add(OnPluginLogin);
        plugin.LogoutResultCallback.Add(logout => FinishLogout(logout.Success));
        plugin.PayResultCallback.Add(pay => FinishPayment(pay.Result, pay.Param));
    }

    private void OnPluginLogin((eSDKLoginResult Result, string Param) login)
    {
        switch (login.Result)
        {
            case eSDKLoginResult.Success: OnLoginSuccess(login.Param); break;
            case eSDKLoginResult.Failed: OnLoginFailed(login.Param); break;
            case eSDKLoginResult.Cancel: OnLoginCancel(); break;
            case eSDKLoginResult.Switch: OnSwitchAccount(login.Param); break;
        }
    }

    private void FinishLogout(bool isSuccess)
    {
        ClearAuthCache();
        LogoutCallback.Raise(isSuccess);
    }

    // The callback is cleared first, because only the first result of a payment counts.
    private void FinishPayment(PayResult result, string text)
    {
        var callback = _payResultCallback;
        _payResultCallback = null;
        callback?.Invoke(result, text);
    }
}
