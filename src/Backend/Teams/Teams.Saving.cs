namespace Skirmish.Backend;

/// <content>Saves the teams, so that they survive when the client that runs the server exits and another one takes over.</content>
public sealed partial class Teams
{
    // Seconds. Players who joined after the last save have to join again.
    private const double SaveInterval = 1;

    private double _lastSave;

    private static long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>Saves at regular intervals, because the program may be killed at any time. Does nothing while the disk is full.</summary>
    internal void SaveRegularly()
    {
        if (Clock.RealTime - _lastSave < SaveInterval || !server.Store.IsWritable)
            return;
        _lastSave = Clock.RealTime;
        Save();
    }

    internal void Save()
    {
        foreach (var saved in server.Store.All<KeptTeam>().Where(saved => Find(saved.Team.TeamId) == null))
            Clear(saved);
        foreach (var team in _teams)
        {
            var saved = server.Store.Get<KeptTeam>($"{team.Id}");
            (saved.Team, saved.Time) = (TeamRequests.Describe(team, team.Captain), Now);
            saved.RemovedPlayers.Clear();
            saved.RemovedPlayers.Add(team.Kicked);
        }
    }

    /// <summary>Called at startup. Members who do not reconnect in time lose their place, as after a connection loss.</summary>
    internal void Restore()
    {
        foreach (var saved in server.Store.All<KeptTeam>().Where(saved => Now - saved.Time is >= 0 and <= (long)ReconnectTimeout))
        {
            var team = new Team(saved);
            _teams.Add(team);
            team.Members.ForEach(member => _lastSeen[member] = Clock.RealTime);
        }
        Save();
    }

    private static void Clear(KeptTeam saved)
    {
        (saved.Team, saved.Time) = (null, 0);
        saved.RemovedPlayers.Clear();
    }
}
