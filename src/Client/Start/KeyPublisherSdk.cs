namespace Skirmish.Client;

/// <summary>
/// Takes the place of a publisher's software. The player's id at the publisher is the key of their account: it is secret, and the server
/// checks it.
/// </summary>
public sealed class KeyPublisherSdk : IPublisherSdk
{
    public void Initialize(PublisherClientConfig config) { }

    public void Login(IReadOnlyDictionary<string, string> postData, Action<PublisherLogin> done, Action<Exception> failed) =>
        UIPopupKey.Show(key => done(new(key)), () => failed(new OperationCanceledException()));
}
