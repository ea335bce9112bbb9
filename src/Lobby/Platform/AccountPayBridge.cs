using System.Text.Json.Nodes;

namespace Skirmish.Lobby;

/// <summary>
/// Connects the game to the platform on which it is published: logins, payments, sharing, reviews, and closing the game. Requests go to
/// the <see cref="IHostActivity"/>, except for logins on channels that have a plug-in, see <see cref="PlatformBase"/>.
/// </summary>
public sealed partial class AccountPayBridge : Manager<AccountPayBridge>
{
    private readonly Dictionary<int, PlatformBase> _platformDict = [];

    private Action<PayResult, string>? _payResultCallback;

    /// <summary>Raised with the name of the social network and the result: 0 if it was shared, otherwise an error code.</summary>
    public readonly Signal<(string Platform, int Result)> ShareCallback = new();

    /// <summary>Raised if the platform wants a receipt to be verified.</summary>
    public readonly Signal<string> ReceiptCallback = new();

    public readonly Signal UnreadAnswerChgDlg = new();

    public enum PayResult { Success, Fail, Cancel, Unknown }

    /// <summary>Number of unread answers from the platform's customer service.</summary>
    public int UnreadAnswerCnt { get; private set; }

    private static IHostActivity Host => LobbyHost.Activity;

    public override void Initialize()
    {
        base.Initialize();
        foreach (var type in TypeFactory.GetTypes(typeof(PlatformBase)))
            AddPlugin((PlatformBase)TypeFactory.CreateInstance(type)!);
        Host.DoInit(nameof(AccountPayBridge));
    }

    public int GetPayChannelId() => Host.DoGetPayChannelId();

    /// <summary>Returns null if the platform cannot sign orders.</summary>
    public string? GetPaySignData(PaymentInfo payment)
    {
        var order = Describe(payment);

        // These are only known when the server has accepted the order.
        foreach (var name in (string[])["app_order_id", "notify_url", "pay_info"])
            order.Remove(name);
        return Try<string?>(() => Host.DoGetPaySignData(order.ToJsonString()), null);
    }

    /// <param name="callback">Called once, with a message for the player if there is one.</param>
    public void Pay(PaymentInfo payment, Action<PayResult, string> callback)
    {
        _payResultCallback = callback;
        Host.DoPay(Describe(payment).ToJsonString());
    }

    /// <summary>Returns false if the platform does not share this. Otherwise <see cref="ShareCallback"/> is raised later.</summary>
    /// <param name="platform">The name of a social network. Empty to let the player choose.</param>
    public bool DoShare(string platform, string content, string url, string imagePath) =>
        Host.DoShare(platform, content, url, imagePath);

    public void ShowOrHideSuspendBall(bool show) => Try(() => Host.ShowOrHideSuspendBall(show));

    public bool HasUserCenter() => Try(Host.HasUserCenter, false);

    public void ShowUserCenter() => Try(Host.ShowUserCenter);

    public bool HasReviewWindow() => Try(Host.HasReviewWindow, false);

    public void ShowReviewWindow() => Try(Host.ShowReviewWindow);

    /// <summary>Asks the player whether to close the game.</summary>
    public void TryExit()
    {
        if (!Try(() => Host.DoExit("")))
            LobbyHost.Navigator.AskToQuit();
    }

    // Without these functions of the platform, the game still works.
    private static T Try<T>(Func<T> call, T fallback)
    {
        try
        {
            return call();
        }
        catch (NotSupportedException)
        {
            return fallback;
        }
        catch (Exception e)
        {
            Log.Exception(e, "The platform failed");
            return fallback;
        }
    }

    private static bool Try(Action call) => Try(() =>
    {
        call();
        return true;
    }, false);

    // In the order that platforms expect.
    private static JsonObject Describe(PaymentInfo payment) => new()
    {
        ["app_order_id"] = payment.OrderName, ["order_time"] = payment.OrderTime, ["amount"] = payment.Amount,
        ["notify_url"] = payment.CallbackUrl, ["product_id"] = $"{payment.ProductId}", ["product_name"] = payment.ProductName,
        ["product_cnt"] = payment.ProductCnt, ["channel_cfg"] = payment.ChannelCfg, ["user_name"] = SelfPlayerInfo.Instance.UserName,
        ["user_id"] = SelfPlayerInfo.Instance.UserId, ["channel_uid"] = Instance.ChannelUserId, ["pay_info"] = payment.PayInfo, ["ext"] = "",
    };
}
