namespace Skirmish.Lobby;

/// <summary>
/// The platform on which the game runs: its logins, payments, sharing and so on. It answers later, by calling the methods of <see
/// cref="AccountPayBridge"/> that begin with On. Everything that a platform does not offer can be left out.
/// </summary>
public interface IHostActivity
{
    /// <param name="receiver">The name of the class that receives the answers.</param>
    void DoInit(string receiver) { }

    /// <summary>The channels on which players can log in, in the order in which they are offered.</summary>
    int[]? DoGetSupportChannelTypes() => null;

    /// <summary>The channel whose products can be bought for real money.</summary>
    int DoGetPayChannelId() => 0;

    /// <param name="channelId">A channel, or <see cref="AccountPayBridge.AnyChannel"/>.</param>
    /// <param name="isBinding">Links the login to the account that is playing, instead of changing the account.</param>
    void DoLogin(int channelId, bool isBinding);

    void DoLogout(string unused) { }

    /// <summary>Called with the data that the server has sent for this platform.</summary>
    void SetToken(int channelId, string token) { }

    /// <param name="json">A <see cref="UserInfo"/>.</param>
    void SetUserInfo(string json) { }

    void SetLoginAccountId(string id) { }

    /// <summary>Called before <see cref="SetLoginAccountId"/> if the account is new.</summary>
    void SetRegisterAccountId(string id) { }

    /// <summary>Shows or hides the platform's floating button above the game.</summary>
    void ShowOrHideSuspendBall(bool show) { }

    /// <summary>True if the platform has a page for the player's account.</summary>
    bool HasUserCenter() => false;

    void ShowUserCenter() { }

    /// <summary>Returns false if the platform cannot share this, so that the game does it itself.</summary>
    bool DoShare(string platform, string content, string url, string imagePath) => false;

    /// <summary>Signs an order for the server that accepts it.</summary>
    string DoGetPaySignData(string json) => "";

    void DoPay(string json);

    bool HasReviewWindow() => false;

    void ShowReviewWindow() { }

    /// <summary>Asks the player whether to close the game. Throws if the platform has no such question, so that the game asks itself.</summary>
    void DoExit(string unused) => throw new NotSupportedException();
}
