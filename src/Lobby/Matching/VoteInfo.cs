namespace Skirmish.Lobby;

/// <summary>The vote of matched players on the game type of their battle. The battle starts when the result has been shown.</summary>
public sealed class VoteInfo
{
    // Seconds to wait for the result after the voting time, and to show it after its arrival. The vote then ends in any case.
    private const double ResultTimeout = 10;

    // Seconds after a login in which the server can confirm that the vote is still running.
    private const double ResumeTimeout = 1;

    public readonly Signal StartCallback = new();

    /// <summary>Raised when a player has voted.</summary>
    public readonly Signal ChangeCallback = new();

    private VoteState _state = VoteState.Stop;
    // Real time at which the voting ends. After the result has arrived, the time of its arrival.
    private double _end;

    /// <summary>Wait: the time is over, but the result has not arrived. Show: the result is being shown.</summary>
    public enum VoteState { None = -1, Start, Wait, Show, Stop }

    /// <summary>The options, in the server's order.</summary>
    public List<Msg.MAPTYPE> Maps { get; } = [];
    public List<Msg.PvpPlayerData> VotePlayerList { get; } = [];

    /// <summary>The indexes of the players who voted for each option.</summary>
    public Dictionary<Msg.MAPTYPE, List<uint>> VoteResult { get; } = [];

    /// <summary>The option that won.</summary>
    public Msg.MAPTYPE VoteMapResult { get; private set; }

    /// <summary>Includes a timeout, so that a missing result cannot block the player.</summary>
    public VoteState CurState =>
        Clock.RealTime >= _end + ResultTimeout ? VoteState.Stop
        : _state == VoteState.Start && RemainingSeconds <= 0 ? VoteState.Wait : _state;

    /// <summary>Whole seconds that are left.</summary>
    public int Second => (int)RemainingSeconds;

    /// <summary>The fraction of the time that is left, from 1 to 0.</summary>
    public float Progress => (float)(RemainingSeconds / Tables.CommonCfgInfo.VoteTime);

    /// <summary>0 if the player does not take part.</summary>
    public uint OwnIndex => Own?.Index ?? 0;

    /// <summary>The side on which the player will fight.</summary>
    public uint OwnCamp => Own?.Camp ?? 1;

    public bool HasVoted => VoteResult.Values.Any(voters => voters.Contains(OwnIndex));

    private Msg.PvpPlayerData? Own => VotePlayerList.Find(player => player.Id == SelfPlayerInfo.Instance.UserId);

    private double RemainingSeconds => _state == VoteState.Start ? Math.Max(0, _end - Clock.RealTime) : 0;

    public static void ReqPlayerVote(Msg.MAPTYPE type) => Server.Fetch(new Msg.CSReqVoteMap { Type = type });

    /// <summary>Called when the result has been shown.</summary>
    public void Finish() => _state = VoteState.Stop;

    /// <summary>A restarted server has lost the vote, so it ends unless the server confirms it.</summary>
    [AtLogin(LoginStep.Team)]
    private void EndUnlessConfirmed(Msg.CSRspLogin login) => _end = Math.Min(_end, Clock.RealTime - ResultTimeout + ResumeTimeout);

    [OnMessage]
    private void OnRspPlayerSelectVote(Msg.CSNtfVoteMapStart vote) =>
        Begin(vote.Maps, vote.Players, Tables.CommonCfgInfo.VoteTime);

    /// <summary>The player has logged in again while the vote is still running.</summary>
    [OnMessage]
    private void OnVoteInfoNtf(Msg.CSNtfVoteInfo vote)
    {
        var elapsed = ServerClock.Instance.GetSvrTime() - vote.VoteStartTime;
        Begin(vote.Maps, vote.Players, Math.Max(0, Tables.CommonCfgInfo.VoteTime - elapsed));
        AddVoteResult(vote.Results);
    }

    [OnMessage]
    private void OnRspPlayerVote(Msg.CSRspVoteMap vote) => AddVoteResult(vote.Results);

    [OnMessage]
    private void OnPlayerVoteNtf(Msg.CSNtfVoteMap vote)
    {
        if (VoteResult.TryGetValue(vote.Type, out var voters) && !voters.Contains(vote.Index))
            voters.Add(vote.Index);
        ChangeCallback.Raise();
    }

    [OnMessage]
    private void OnVoteEnd(Msg.CSNtfVoteMapEnd vote)
    {
        if (_state != VoteState.Start)
            return;
        (VoteMapResult, _state, _end) = (vote.Map, VoteState.Show, Clock.RealTime);
        AddVoteResult(vote.Results);
    }

    private void Begin(IEnumerable<Msg.MAPTYPE> maps, IEnumerable<Msg.PvpPlayerData> players, double seconds)
    {
        (_state, _end) = (VoteState.Start, Clock.RealTime + seconds);
        Maps.Clear();
        Maps.AddRange(maps);
        VotePlayerList.Clear();
        VotePlayerList.AddRange(players);
        VoteResult.Clear();
        foreach (var map in Maps)
            VoteResult[map] = [];
        StartCallback.Raise();
    }

    private void AddVoteResult(IEnumerable<Msg.CSDTVoteMapResult> results)
    {
        foreach (var result in results)
        {
            if (VoteResult.ContainsKey(result.Type))
                VoteResult[result.Type] = [.. result.IndexList];
        }
        ChangeCallback.Raise();
    }
}
