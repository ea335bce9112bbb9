namespace Skirmish.Backend;

/// <summary>Neighbours use the board, too: they publish a notice every few hours, and react to those of players.</summary>
public sealed class BoardBots(GameServer server)
{
    // Seconds. On a new server, the board starts with the notices of the last days.
    private const long NoticeInterval = 4 * 60 * 60;
    private const long MaxHistory = 12 * NoticeInterval;
    private const long AnswerDelay = 20 * 60;

    // A player's notice gets this many reactions within this time, the first one after half a minute.
    private const long ReactionPeriod = 2 * 60 * 60;
    private const int MaxReactions = 3;

    // Only the newest notices get reactions.
    private const int MaxNotices = 50;
    private const long MinReactionDelay = 30;
    private const long MaxReactionDelay = 15 * 60;

    private Interval _interval = new(seconds: 10);

    private static TownGossip Texts => TownGossip.Instance;

    internal void Update()
    {
        if (!server.Players.Any() || !_interval.IsDue(server.Now))
            return;
        Publish();
        React();
    }

    private void Publish()
    {
        var board = Board.GetRecord(server);
        board.LastNeighbourNotice = Math.Clamp(board.LastNeighbourNotice, server.Now - MaxHistory, server.Now);
        while (Texts.Notices.Length > 0 && board.LastNeighbourNotice + NoticeInterval <= server.Now)
        {
            board.LastNeighbourNotice += NoticeInterval;
            var notice = Texts.Notices[board.NextNeighbourText++ % Texts.Notices.Length];
            var state = new Msg.CSDTCircleStateData { Content = notice.Text, Mode = Msg.PVPMODE.Normal };
            var pinned = Board.AddNotice(server, notice.Who, state, board.LastNeighbourNotice);
            foreach (var answer in notice.Answers)
                BoardComments.Add(server, pinned, answer.Who, answer.Text, time: board.LastNeighbourNotice + AnswerDelay);
            foreach (var friend in Neighbours.Instance.People.Where((_, i) => (i + (int)board.NextNeighbourText) % 7 == 0))
                BoardComments.Like(server, pinned, friend.Id);
        }
    }

    private void React()
    {
        var people = Neighbours.Instance.People;
        foreach (var pinned in server.NoticeIndex.From(ulong.MaxValue, newer: false, _ => true).Take(MaxNotices).Where(CanReactTo).ToList())
        {
            // The notice is the random seed, so the neighbour and the time do not have to be stored.
            var random = new Random((int)(pinned.State.Id * MaxReactions + pinned.Reactions));
            if (pinned.State.Ts + MinReactionDelay + random.NextInt64(MaxReactionDelay) * pinned.Reactions > server.Now)
                continue;
            pinned.Reactions++;
            var neighbourId = people[random.Next(people.Length)].Id;
            var answers = pinned.State.URI == "" ? Texts.Answers : Texts.BattleAnswers;
            BoardComments.Like(server, pinned, neighbourId);
            if (answers.Length > 0 && random.Next(2) == 0)
                BoardComments.Add(server, pinned, neighbourId, answers[random.Next(answers.Length)]);
        }
    }

    private bool CanReactTo(Pinned pinned) =>
        pinned.Reactions < MaxReactions && server.Now - pinned.State.Ts < ReactionPeriod
        && Neighbours.Instance.Find(pinned.State.PlayerId) == null;
}
