namespace Skirmish.Lobby;

/// <summary>The publisher's software for logins with an account there.</summary>
public interface IPublisherSdk
{
    void Initialize(PublisherClientConfig config);

    /// <summary>
    /// Logs the player in. Exactly one of the callbacks is called, once, on the main thread. If the player cancels, the error is an <see
    /// cref="OperationCanceledException"/>.
    /// </summary>
    /// <param name="postData">Passed on to the publisher.</param>
    void Login(IReadOnlyDictionary<string, string> postData, Action<PublisherLogin> done, Action<Exception> failed);
}

/// <param name="OnlineGameId">Identifies the player. It is a secret, because it is sufficient to log in.</param>
/// <param name="CallbackStatus">The HTTP status of the publisher's own callback.</param>
public sealed record PublisherLogin(string OnlineGameId, int CallbackStatus = 0, string CallbackBody = "");

/// <summary>How the game is registered with the publisher.</summary>
public sealed class PublisherClientConfig
{
    public string AppId = "";
    public string ConsumerKey = "";
    public string ConsumerSecret = "";
    public string ClientId = "";
    public string ClientSecret = "";
    public string? OAuthSignaturePublicKey;

    /// <summary>An address of the game's own scheme, which the publisher's login page opens at the end.</summary>
    public string RedirectUrl = "";

    /// <summary>The publisher's home page.</summary>
    public string ValidationCallbackUrl = "";
    public int Environment;
    public bool IsSandbox = true;
    public bool IsEmulator;
}
