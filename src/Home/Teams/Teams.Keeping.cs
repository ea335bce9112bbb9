namespace Skirmish.Home;

/// <content>Saves the teams, so that they survive when the client that runs the server exits and another one takes over.</content>
public sealed partial class Teams
{
    // Seconds. Players who joined after the last save have to join again.
    private const double NotePause = 1;

    private double _lastNote;

    private static long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>Saves at regular intervals, because the program may be killed at any time. Does nothing while the disk is full.</summary>
    internal void Note()
    {
        if (Clock.RealTime - _lastNote < NotePause || !home.Store.IsWritable)
            return;
        _lastNote = Clock.RealTime;
        Keep();
    }

    internal void Keep()
    {
        foreach (var kept in home.Store.All<KeptTeam>().Where(kept => Find(kept.Team.TeamId) == null))
            Forget(kept);
        foreach (var team in _teams)
        {
            var kept = home.Store.Get<KeptTeam>($"{team.Id}");
            (kept.Team, kept.Time) = (TeamAnswers.Describe(team, team.Captain), Now);
            kept.SentAway.Clear();
            kept.SentAway.Add(team.SentAway);
        }
    }

    /// <summary>Called at startup. Members who do not reconnect in time lose their place, as after a connection loss.</summary>
    internal void Restore()
    {
        foreach (var kept in home.Store.All<KeptTeam>().Where(kept => Now - kept.Time is >= 0 and <= (long)Patience))
        {
            var team = new Team(kept);
            _teams.Add(team);
            team.Members.ForEach(member => _lastSeen[member] = Clock.RealTime);
        }
        Keep();
    }

    private static void Forget(KeptTeam kept)
    {
        (kept.Team, kept.Time) = (null, 0);
        kept.SentAway.Clear();
    }
}
