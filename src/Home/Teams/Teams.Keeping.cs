namespace Skirmish.Home;

/// <content>When the window that ran the server closes, another one takes over, and nobody has left his room.</content>
public sealed partial class Teams
{
    private static long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>The house closes.</summary>
    internal void Keep()
    {
        foreach (var team in _teams)
        {
            var kept = home.Store.Get<KeptTeam>($"{team.Id}");
            (kept.Team, kept.Time) = (TeamAnswers.Describe(team, team.Captain), Now);
            kept.SentAway.Add(team.SentAway);
        }
    }

    /// <summary>It has opened. Whoever does not come soon loses his place, as after a lost link.</summary>
    internal void Restore()
    {
        foreach (var kept in home.Store.All<KeptTeam>())
        {
            if (Now - kept.Time is >= 0 and <= (long)Patience)
                Restore(new(kept));
            (kept.Team, kept.Time) = (null, 0);
            kept.SentAway.Clear();
        }
    }

    private void Restore(Team team)
    {
        _teams.Add(team);
        team.Members.ForEach(member => _lastSeen[member] = Clock.RealTime);
    }
}
