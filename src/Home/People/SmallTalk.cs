namespace Skirmish.Home;

/// <summary>
/// Lets neighbours answer in chats. Each gives one answer to all recent messages of a player, as soon as the neighbour is online.
/// </summary>
public sealed class SmallTalk(HomeServer home)
{
    // Seconds until a neighbour answers.
    private const double Quickest = 2, Slowest = 7;

    // Limits the text that is kept for a neighbour who is offline.
    private const int MostHeard = 1000;

    private readonly List<Thought> _thoughts = [];

    // No neighbour gives the same answer twice in a row.
    private readonly Dictionary<Neighbour, string> _lastSaid = [];

    private sealed class Thought(string to, Neighbour neighbour, Action<string> say)
    {
        public string To => to;
        public Neighbour Neighbour => neighbour;
        public Action<string> Say => say;
        public double Time { get; } = Clock.RealTime + Quickest + Random.Shared.NextDouble() * (Slowest - Quickest);
        public string Heard { get; set; } = "";
    }

    /// <param name="say">Called with the answer.</param>
    public void Hear(string player, Neighbour neighbour, string words, Action<string> say)
    {
        var thought = _thoughts.Find(thought => thought.To == player && thought.Neighbour == neighbour);
        if (thought == null)
            _thoughts.Add(thought = new(player, neighbour, say));
        if (thought.Heard.Length < MostHeard)
            thought.Heard += $" {words}";
    }

    internal void Update()
    {
        var now = home.Calendar.Now;
        foreach (var thought in _thoughts.Where(thought => thought.Time <= Clock.RealTime && thought.Neighbour.IsAbout(now)).ToList())
        {
            // Players who are offline get the answer when they are back.
            if (home.Find(thought.To) is not { } player)
                continue;
            _thoughts.Remove(thought);
            thought.Say(Answer(thought.Neighbour, thought.Heard, player.Login.UsrName));
        }
    }

    private string Answer(Neighbour neighbour, string heard, string name)
    {
        var last = _lastSaid.GetValueOrDefault(neighbour);
        var sayings = TownTalk.Instance.FindAnswers(heard).Append(neighbour.Sign).Where(saying => saying != last).ToArray();
        var saying = _lastSaid[neighbour] = sayings[Random.Shared.Next(sayings.Length)];
        var answer = saying.Replace("{fighter}", Tables.GetRoleInfo(neighbour.Fighter)?.Name ?? "").Replace("{name}", name);
        return neighbour.Habit != "" && Random.Shared.Next(3) == 0 ? $"{answer} {neighbour.Habit}" : answer;
    }
}
