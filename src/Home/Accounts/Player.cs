using System.Security.Cryptography;
using Google.Protobuf;

namespace Skirmish.Home;

/// <summary>Somebody who has signed in. He is here as long as his connection is; what he owns is his account.</summary>
public sealed class Player(Peer peer, string id)
{
    // Until news has reached him, and what he pressed before that has come here.
    private const long SecondsToHear = 3;

    public string Id => id;
    public Peer Peer => peer;
    public HomeServer Home => peer.Home;

    /// <summary>With it he signs what he writes to the house's desk.</summary>
    internal string ServiceKey { get; } = RandomNumberGenerator.GetHexString(32);

    /// <summary>When a season began while he was here; 0: none did.</summary>
    internal long SeasonBegan { get; set; }

    /// <summary>What he asks for now may have been meant for the last one.</summary>
    internal bool HasJustHeardOfSeason => Home.Now - SeasonBegan < SecondsToHear;

    /// <summary>
    /// Some battles of his may be over without his knowledge. He is told when he has been heard since then: what a dead line swallows
    /// nobody tells him again. Null when he knows of all.
    /// </summary>
    internal double? ResultsSince { get; set; } = 0;

    /// <summary>The living record, to be changed at will. Never kept beyond a request.</summary>
    public Account Account => Home.Store.Get<Account>(id);

    public Msg.CSRspLogin Login => Account.Login;

    /// <summary>Tells him something after the reply to the running request; nothing when that is refused.</summary>
    public void Push(IMessage news) => Push(Envelope.Put(news));

    public void Push(CSTcpMsg news) => Home.Pushes.Enqueue((peer, news));

    /// <summary>Chests are opened at once.</summary>
    /// <returns>What the reply has to list.</returns>
    public List<Msg.Award> Give(params IEnumerable<Msg.Award> awards) =>
        Purse.Give(Login, awards.SelectMany(award => Presents.Unpack(award, Login, Home.Now)));

    public void Pay(params IReadOnlyList<Msg.Consume> prices)
    {
        if (!Purse.Pay(Login, prices))
            throw new Refusal(Msg.RESULT.NotEnoughMoney);
    }
}
