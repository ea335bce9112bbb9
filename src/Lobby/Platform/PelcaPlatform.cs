namespace Skirmish.Lobby;

/// <summary>
/// Logins with an account of the publisher. Only available if the packaged settings contain the game's registration there, see <see
/// cref="AppUtil.GetPublisherConfig"/>.
/// </summary>
public sealed class PelcaPlatform : PlatformBase
{
    private const string CancelledMessage = "キャンセルされました";

    public PelcaPlatform()
    {
        try
        {
            if (JsonRecord.Read<PublisherClientConfig>(AppUtil.GetPublisherConfig()) is { } config)
                Sdk.Initialize(config);
        }
        catch (Exception e)
        {
            // Logins on other channels still work.
            Log.Exception(e, "Logins with an account of the publisher are not possible");
        }
    }

    public static bool IsConfigured => AppUtil.GetPublisherConfig() != "";

    public override int ChannelId => (int)Msg.CHANELTYPE.Pelca;

    private static IPublisherSdk Sdk => LobbyHost.PublisherSdk;

    public override void DoLogin()
    {
        try
        {
            Sdk.Login(
                new Dictionary<string, string> { ["version"] = Device.Version },
                login => NotifyLoginSuccess(("TavoId", login.OnlineGameId)), OnFailed);
        }
        catch (Exception e)
        {
            OnFailed(e);
        }
    }

    /// <summary>Does nothing: the publisher's software has no logout.</summary>
    public override void DoLogout() { }

    /// <summary>Always fails, because payments go through the <see cref="IHostActivity"/>.</summary>
    public override void DoPay(PaymentInfo payment) => NotifyPayResult(AccountPayBridge.PayResult.Fail, "");

    private void OnFailed(Exception e) => NotifyLoginResult(
        eSDKLoginResult.Failed, e is OperationCanceledException ? CancelledMessage : $"{e.Message}\n{e.StackTrace}");
}
