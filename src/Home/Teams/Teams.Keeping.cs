namespace Skirmish.Home;

/// <content>
/// When the window that ran the server closes or is killed, another one takes over, and nobody has left his room.
/// </content>
public sealed partial class Teams
{
    // Seconds between two notes. Whoever came just before the program was killed has to come again.
    private const double NotePause = 1;

    private double _lastNote;

    private static long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>Nobody knows when the program will end. While the disk is full there are no notes.</summary>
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

    /// <summary>The next house has opened. Whoever does not come soon loses his place, as after a lost link.</summary>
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
