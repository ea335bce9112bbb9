/*
 * Sends thousands of random requests as one player and checks the balances after each pair.
 * Prepare fills the account, Choose picks a request, MessageFuzzer creates its content from known
 * numbers and names, and TryTwice sends it and compares the accounts with the received messages.
 * Two collections connect these steps: _received holds what has arrived since the current request
 * was sent, and _accepted steers the choice towards requests that rarely succeed. The seed fixes
 * the random choices of the test itself.
 */
using System.Collections;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Skirmish.Transport;

namespace Skirmish.Backend.Tests;

/// <summary>
/// A cheating client sends random requests with all known ids and names, each twice at the same time. Its balance must match what the
/// server has sent, nothing may be granted twice, and no other player may lose anything.
/// </summary>
public sealed class CheatingTests : IDisposable
{
    private const int RequestCount = 3000;

    // Requests that were accepted this many times are sent less often.
    private const int MaxAccepted = 3;

    /// <summary>
    /// Reads each balance from the server's account. The keys also decide which currencies are
    /// handed out by Prepare and compared after each request, so a new entry extends both.
    /// </summary>
    private static readonly Dictionary<Msg.ITEMTYPE, Func<Msg.CSRspLogin, long>> Balances = new()
    {
        [Msg.ITEMTYPE.Money] = login => login.Base.Money,
        [Msg.ITEMTYPE.Diamond] = login => login.Base.Diamond,
        [Msg.ITEMTYPE.SkinPiece] = login => login.Piece.SkinPieceCount,
        [Msg.ITEMTYPE.Ticket] = login => login.Ticket.TicketCnt,
        [Msg.ITEMTYPE.SoulStone] = login => login.Lottery.SoulStone,
        [Msg.ITEMTYPE.LotteryTicket] = login => login.Lottery.Ticket,
    };

    // These can be repeated each day or week, or are paid for with medals.
    private static readonly HashSet<Msg.CSMsgID> RepeatableRequests =
        [Msg.CSMsgID.ReqShare, Msg.CSMsgID.ReqWheelLottery, Msg.CSMsgID.ReqBuyBattleStageGoods];

    private readonly TestHost _host = new();
    private readonly LogErrors _errors = new();
    private readonly List<CSTcpMsg> _received = [];
    /// <summary>
    /// Counts pairs whose first reply reported success. The second reply has no influence.
    /// </summary>
    private readonly Dictionary<Msg.CSMsgID, int> _accepted = [];

    private Msg.CSRspLogin Cheater => _host.Server.Store.Get<Account>("cheater").Login;
    private Msg.CSRspLogin Victim => _host.Server.Store.Get<Account>("victim").Login;

    /// <summary>
    /// The poor player shows what can be had without paying, while the rich one gets past the price
    /// checks and so reaches the code behind them.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1_000_000)]
    public void Cheating_requests_gain_nothing(int seed, int wealth)
    {
        var cheater = _host.LogIn("cheater");
        _host.LogIn("victim");
        // Subscribed after the login, so that its messages are not taken for the effects of a
        // request.
        cheater.Lobby.Received += _received.Add;
        Prepare(wealth);
        var random = new Random(seed);
        var names = new List<string>();
        var fuzzer = new MessageFuzzer(seed) { Numbers = [.. Tables.All.SelectMany(NumbersIn).Distinct()], Names = names };
        for (var i = 0; i < RequestCount; i++)
        {
            // Refilled for each request, because some of the names, such as the keys of unpaid
            // goods, change during the test.
            names.Clear();
            names.AddRange(KnownNames());
            var id = Choose(random);
            // A request without a record of its own consists of the head alone, which carries just
            // the id.
            TryTwice(cheater, id, Envelope.RecordOf(id) is { } kind ? fuzzer.Make(kind) : new Msg.CSHead { MsgId = id });
        }
        _errors.Check();
    }

    public void Dispose()
    {
        _host.Dispose();
        _errors.Dispose();
    }

    // Completes everything that can be completed, with unclaimed rewards.
    private void Prepare(int wealth)
    {
        var login = Cheater;
        Purse.AddExperience(login, 5000);
        // Currencies need only an amount, while cards, charms and props need an id and a number.
        // SoulCrystal is given as well, but it has no entry in Balances and is not compared.
        Purse.Give(login,
        [
            .. Balances.Keys.Append(Msg.ITEMTYPE.SoulCrystal).Select(currency => Make(currency, wealth)),
            .. Tables.ExperienceCards.Datas.Select(card => Make(card.Type, (int)card.Id, 1)),
            .. Tables.Runes.Datas.Select(charm => Make(Msg.ITEMTYPE.Crystal, (int)charm.Id, 20)),
            .. Tables.Props.Datas.Select(prop => Make(Msg.ITEMTYPE.InternalProp, (int)prop.Id, 2)),
        ]);
        const uint done = 1_000_000;
        foreach (var task in login.Task.Tasks)
            task.CurrTaskProgress = done;
        foreach (var achievement in login.Achievement.Achievements)
            achievement.CurrTaskProgress = done;
        foreach (var task in login.BattleStage.CommonTasks.Concat(login.BattleStage.ChallengeTasks).Concat(login.BattleStage.WeekTasks))
            task.CurrTaskProgress = done;
        foreach (var item in login.Activity.Groups.Values.SelectMany(group => group.Items.Values))
            item.Progress = done;
        Purse.Give(Victim);

        static Msg.Award Make(Msg.ITEMTYPE type, params int[] para) => new() { Type = type, Para = { para } };
    }

    /// <summary>
    /// Take(1) adds the key of an unpaid purchase if there is one, and nothing otherwise.
    /// </summary>
    private IEnumerable<string> KnownNames() =>
    [
        "cheater", "victim", Neighbours.Instance.People[0].Id, "1001", "1002", Victim.Base.InviteCode, "{\"result\":\"0\"}",
        .. _host.Server.Store.Get<Account>("cheater").UnpaidGoods.Keys.Take(1),
    ];

    // Prefers requests that were rarely accepted so far.
    private Msg.CSMsgID Choose(Random random)
    {
        var all = Enum.GetValues<Msg.CSMsgID>().Where(IsTested).ToArray();
        var rarelyAccepted = all.Where(id => _accepted.GetValueOrDefault(id) < MaxAccepted).ToArray();
        // A third of the choices come from all requests, so those that were accepted often are
        // still repeated now and then in a changed state.
        return random.Next(3) == 0 ? all[random.Next(all.Length)] : rarelyAccepted[random.Next(rarelyAccepted.Length)];
    }

    private void TryTwice(HeadlessPlayer cheater, Msg.CSMsgID id, IMessage request)
    {
        // The store's accounts are changed in place, so the state before the requests has to be
        // cloned.
        var (before, victimBefore) = (Cheater.Clone(), Victim.Clone());
        _received.Clear();
        // Both are sent before the host runs again, so the second one does not wait for the reply
        // to the first.
        for (var i = 0; i < 2; i++)
            cheater.Lobby.Send(Envelope.Wrap(request), null);
        // Only replies are counted here, but notifications that arrive meanwhile stay in the list
        // and are included in the sums below.
        _host.Run(() => _received.Count(msg => msg.Head.MsgId == CSTcpMsg.ReplyTo(id)) == 2);

        var replies = _received.Where(msg => msg.Head.MsgId == CSTcpMsg.ReplyTo(id)).ToList();
        _accepted[id] = _accepted.GetValueOrDefault(id) + (replies[0].Rsp.ErrCode == 0 ? 1 : 0);
        foreach (var (currency, count) in Balances)
        {
            // Covers both requests together. If one purchase for 50 coins succeeds and the other
            // is refused, the balance changes by -50, and the messages must report a consumption
            // of 50 in total.
            var (change, reported) = (count(Cheater) - count(before), _received.Sum(msg => ReportedIn(msg, currency)));
            Assert.True(change == reported, $"{id} {request}: {change} {currency}, but {reported} were reported.");
            // The other player may gain something, for example through a gift, but must not lose
            // anything.
            Assert.True(count(Victim) >= count(victimBefore), $"{id} {request} has taken {currency} from another player.");
        }
        // True only if both replies contain an award and neither contains a price. A refused
        // second request has no award and therefore passes.
        var isFree = replies.TrueForAll(
            reply => Find<Msg.Award>(reply).Any(award => Item.Of(award).Count > 0) && !Find<Msg.Consume>(reply).Any());
        Assert.False(isFree && !IsDescription(replies[0]) && !RepeatableRequests.Contains(id), $"{id} {request} was granted twice.");
    }

    /// <summary>
    /// Awards count as positive and consumption as negative. Diamonds can also arrive with a
    /// payment notification, which holds a plain number instead of an award.
    /// </summary>
    private static long ReportedIn(CSTcpMsg msg, Msg.ITEMTYPE currency) => IsDescription(msg) ? 0
        : Find<Msg.Award>(msg).Select(Item.Of).Where(item => item.Type == currency).Sum(item => (long)item.Count)
        - Find<Msg.Consume>(msg).Select(Item.Of).Where(item => item.Type == currency).Sum(item => (long)item.Count)
        + (currency == Msg.ITEMTYPE.Diamond ? msg.Ntf.Pay?.Diamond ?? 0 : 0);

    // These messages list available rewards, but do not grant them.
    private static bool IsDescription(CSTcpMsg msg) => msg.Head.MsgId is Msg.CSMsgID.RspGetActivityData or Msg.CSMsgID.NtfMails;

    /// <summary>
    /// A message without a record contains nothing to find.
    /// </summary>
    private static IEnumerable<T> Find<T>(CSTcpMsg msg) where T : IMessage => Envelope.Unwrap(msg) is { } record ? Find<T>(record) : [];

    /// <summary>
    /// Searches the message and its children recursively, but does not look inside a match. Maps
    /// are searched by their values, lists of plain values yield nothing, and an unset child is
    /// null and falls through to the empty case.
    /// </summary>
    private static IEnumerable<T> Find<T>(IMessage message) where T : IMessage => message is T found ? [found]
        : message.Descriptor.Fields.InDeclarationOrder().Where(field => field.FieldType == FieldType.Message)
            .SelectMany(field => field.Accessor.GetValue(message) switch
            {
                IDictionary map => map.Values.OfType<IMessage>(),
                IList list => list.OfType<IMessage>(),
                IMessage child => [child],
                _ => [],
            }).SelectMany(Find<T>);

    /// <summary>
    /// Requests without a defined reply are left out, since TryTwice waits for two replies. Logins
    /// and battle requests are not part of this test.
    /// </summary>
    private static bool IsTested(Msg.CSMsgID id) => id is > 0 and < (Msg.CSMsgID)1000 && Enum.IsDefined(CSTcpMsg.ReplyTo(id))
        && id is not (Msg.CSMsgID.ReqLogin or Msg.CSMsgID.ReqPvpLogin or Msg.CSMsgID.ReqPvp);

    // Other tables refer to a row by its first number.
    private static IEnumerable<long> NumbersIn(TableHolder table) =>
        (table.GetType().GetProperty("Datas")?.GetValue(table) as IEnumerable ?? Array.Empty<IMessage>()).OfType<IMessage>().Take(12)
            .Select(row => row.Descriptor.Fields.InDeclarationOrder()[0].Accessor.GetValue(row))
            .OfType<uint>().Select(number => (long)number);
}
