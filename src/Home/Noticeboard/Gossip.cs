namespace Skirmish.Home;

/// <summary>Neighbours use the board, too: they publish a notice every few hours, and react to those of players.</summary>
public sealed class Gossip(HomeServer home)
{
    // Seconds. On a new server, the board starts with the notices of the last days.
    private const long Pause = 4 * 60 * 60;
    private const long Remembered = 12 * Pause;
    private const long TimeToAnswer = 20 * 60;

    // A player's notice gets this many reactions within this time, the first one after half a minute.
    private const long Fresh = 2 * 60 * 60;
    private const int MostReactions = 3;

    // Only the newest notices get reactions.
    private const int Seen = 50;
    private const long FirstReaction = 30;
    private const long LongestWait = 15 * 60;

    private Rhythm _rhythm = new(seconds: 10);

    private static TownGossip Said => TownGossip.Instance;

    internal void Update()
    {
        if (!home.Players.Any() || !_rhythm.IsDue(home.Now))
            return;
        PinUp();
        React();
    }

    private void PinUp()
    {
        var board = Board.About(home);
        board.LastGossip = Math.Clamp(board.LastGossip, home.Now - Remembered, home.Now);
        while (Said.Notices.Length > 0 && board.LastGossip + Pause <= home.Now)
        {
            board.LastGossip += Pause;
            var notice = Said.Notices[board.NextGossip++ % Said.Notices.Length];
            var pinned = Board.Pin(home, notice.Who, new() { Content = notice.Text, Mode = Msg.PVPMODE.Normal }, board.LastGossip);
            foreach (var answer in notice.Answers)
                BoardTalk.Add(home, pinned, answer.Who, answer.Text, time: board.LastGossip + TimeToAnswer);
            foreach (var friend in Neighbours.Instance.People.Where((_, i) => (i + (int)board.NextGossip) % 7 == 0))
                BoardTalk.Like(home, pinned, friend.Id);
        }
    }

    private void React()
    {
        var people = Neighbours.Instance.People;
        foreach (var pinned in home.Pins.From(ulong.MaxValue, newer: false, _ => true).Take(Seen).Where(IsTalkedAbout).ToList())
        {
            // The notice is the random seed, so the neighbour and the time do not have to be stored.
            var dice = new Random((int)(pinned.State.Id * MostReactions + pinned.Reactions));
            if (pinned.State.Ts + FirstReaction + dice.NextInt64(LongestWait) * pinned.Reactions > home.Now)
                continue;
            pinned.Reactions++;
            var who = people[dice.Next(people.Length)].Id;
            var answers = pinned.State.URI == "" ? Said.Answers : Said.BattleAnswers;
            BoardTalk.Like(home, pinned, who);
            if (answers.Length > 0 && dice.Next(2) == 0)
                BoardTalk.Add(home, pinned, who, answers[dice.Next(answers.Length)]);
        }
    }

    private bool IsTalkedAbout(Pinned pinned) =>
        pinned.Reactions < MostReactions && home.Now - pinned.State.Ts < Fresh && Neighbours.Instance.Find(pinned.State.PlayerId) == null;
}
