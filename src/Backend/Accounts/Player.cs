using System.Security.Cryptography;
using Google.Protobuf;

namespace Skirmish.Backend;

/// <summary>A player who is logged in. It lasts as long as the connection. Stored data is in the <see cref="Account"/>.</summary>
public sealed class Player(Peer peer, string id)
{
    // Within this time after a season change, requests may arrive that the client sent before it was notified.
    private const long SeasonChangeSeconds = 3;

    public string Id => id;
    public Peer Peer => peer;
    public GameServer Server => peer.Server;

    /// <summary>Signs the player's messages to the <see cref="FeedbackInbox"/>.</summary>
    internal string ServiceKey { get; } = RandomNumberGenerator.GetHexString(32);

    /// <summary>When a season started while the player was online. 0 if none did.</summary>
    internal long SeasonStart { get; set; }

    /// <summary>True for a few seconds after a season change: requests that arrive now may refer to the previous season.</summary>
    internal bool HasSeasonJustChanged => Server.Now - SeasonStart < SeasonChangeSeconds;

    /// <summary>
    /// Set if there may be battle results to deliver. They are delivered when the client has sent a message after this time, because on a
    /// dead connection they would be lost. Null if there are no results.
    /// </summary>
    internal double? ResultsSince { get; set; } = 0;

    /// <summary>The stored record, which may be changed. Do not keep it for longer than a request.</summary>
    public Account Account => Server.Store.Get<Account>(id);

    public Msg.CSRspLogin Login => Account.Login;

    /// <summary>Sends a notification after the reply to the current request. It is dropped if the request is rejected.</summary>
    public void Push(IMessage notification) => Push(Envelope.Wrap(notification));

    public void Push(CSTcpMsg notification) => Server.Pushes.Enqueue((peer, notification));

    /// <summary>Opens chests immediately.</summary>
    /// <returns>The awards to list in the reply.</returns>
    public List<Msg.Award> Give(params IEnumerable<Msg.Award> awards) =>
        Purse.Give(Login, awards.SelectMany(award => Chests.Unpack(award, Login, Server.Now)));

    public void Pay(params IReadOnlyList<Msg.Consume> prices)
    {
        if (!Purse.Pay(Login, prices))
            throw new RequestRejectedException(Msg.RESULT.NotEnoughMoney);
    }
}
