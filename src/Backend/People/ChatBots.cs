namespace Skirmish.Backend;

/// <summary>
/// Lets neighbours answer in chats. Each gives one answer to all recent messages of a player, as soon as the neighbour is online.
/// </summary>
public sealed class ChatBots(GameServer server)
{
    // Seconds until a neighbour answers.
    private const double MinDelay = 2, MaxDelay = 7;

    // Limits the text that is kept for a neighbour who is offline.
    private const int MaxTextLength = 1000;

    private readonly List<PendingAnswer> _pending = [];

    // No neighbour gives the same answer twice in a row.
    private readonly Dictionary<Neighbour, string> _lastAnswers = [];

    private sealed class PendingAnswer(string playerId, Neighbour neighbour, Action<string> send)
    {
        public string PlayerId => playerId;
        public Neighbour Neighbour => neighbour;
        public Action<string> Send => send;
        public double Time { get; } = Clock.RealTime + MinDelay + Random.Shared.NextDouble() * (MaxDelay - MinDelay);
        public string Text { get; set; } = "";
    }

    /// <param name="send">Called with the answer.</param>
    public void OnMessage(string playerId, Neighbour neighbour, string message, Action<string> send)
    {
        var pending = _pending.Find(pending => pending.PlayerId == playerId && pending.Neighbour == neighbour);
        if (pending == null)
            _pending.Add(pending = new(playerId, neighbour, send));
        if (pending.Text.Length < MaxTextLength)
            pending.Text += $" {message}";
    }

    internal void Update()
    {
        var now = server.Calendar.Now;
        foreach (var pending in _pending.Where(pending => pending.Time <= Clock.RealTime && pending.Neighbour.IsOnline(now)).ToList())
        {
            // Players who are offline get the answer when they are back.
            if (server.Find(pending.PlayerId) is not { } player)
                continue;
            _pending.Remove(pending);
            pending.Send(Answer(pending.Neighbour, pending.Text, player.Login.UsrName));
        }
    }

    private string Answer(Neighbour neighbour, string text, string name)
    {
        var lastAnswer = _lastAnswers.GetValueOrDefault(neighbour);
        var phrases = TownTalk.Instance.FindAnswers(text).Append(neighbour.Sign).Where(phrase => phrase != lastAnswer).ToArray();
        var phrase = _lastAnswers[neighbour] = phrases[Random.Shared.Next(phrases.Length)];
        var answer = phrase.Replace("{fighter}", Tables.GetRoleInfo(neighbour.Fighter)?.Name ?? "").Replace("{name}", name);
        return neighbour.Habit != "" && Random.Shared.Next(3) == 0 ? $"{answer} {neighbour.Habit}" : answer;
    }
}
