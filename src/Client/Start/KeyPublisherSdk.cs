namespace Skirmish.Client;

/// <summary>
/// Takes the place of a publisher's software. Players type in their id at the publisher. It is secret, and the server accepts it like a
/// key.
/// </summary>
public sealed class KeyPublisherSdk : IPublisherSdk
{
    public void Initialize(PublisherClientConfig config) { }

    public void Login(IReadOnlyDictionary<string, string> postData, Action<PublisherLogin> done, Action<Exception> failed) =>
        UIPopupKey.Show(Msg.CHANELTYPE.Pelca, key => done(new(key)), () => failed(new OperationCanceledException()));
}
