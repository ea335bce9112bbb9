namespace Skirmish.Home;

/// <summary>What neighbours say when somebody writes to them: one answer to all that was written meanwhile.</summary>
public sealed class SmallTalk(HomeServer home)
{
    // Seconds until they have found a pencil.
    private const double Quickest = 2, Slowest = 7;

    private readonly List<(string Player, Neighbour Neighbour, double Time)> _answers = [];

    public void Hear(string player, Neighbour neighbour)
    {
        if (!_answers.Exists(answer => answer.Player == player && answer.Neighbour == neighbour))
            _answers.Add((player, neighbour, Clock.RealTime + Quickest + Random.Shared.NextDouble() * (Slowest - Quickest)));
    }

    internal void Update()
    {
        for (var i = _answers.Count - 1; i >= 0; i--)
        {
            var (player, neighbour, time) = _answers[i];
            if (Clock.RealTime < time)
                continue;
            _answers.RemoveAt(i);
            home.Find(player)?.Push(Msg.CSMsgID.NtfChat, new() { Chat = new() { Id = neighbour.Id, Content = Answer(neighbour) } });
        }
    }

    /// <summary>Something of his own now and then, else what one says in this town.</summary>
    private static string Answer(Neighbour neighbour)
    {
        var sayings = TownPaper.Instance.Answers;
        var choice = Random.Shared.Next(sayings.Length + 1);
        return choice < sayings.Length ? sayings[choice] : neighbour.Sign;
    }
}
