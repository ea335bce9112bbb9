namespace Skirmish.Lobby;

/// <summary>Those who have found each other choose what they play. The battle begins when the choice has been shown.</summary>
public sealed class VoteInfo
{
    // Seconds that the result may be late.
    private const double Patience = 10;

    // Seconds in which somebody who has signed in again hears that the others still choose.
    private const double Moment = 1;

    public readonly Signal StartCallback = new();

    /// <summary>Somebody has chosen.</summary>
    public readonly Signal ChangeCallback = new();

    private VoteState _state = VoteState.Stop;
    private double _end;

    /// <summary>Wait: the time is over, and the result has not come. Show: it is being shown.</summary>
    public enum VoteState { None = -1, Start, Wait, Show, Stop }

    /// <summary>On offer, in the server's order.</summary>
    public List<Msg.MAPTYPE> Maps { get; } = [];
    public List<Msg.PvpPlayerData> VotePlayerList { get; } = [];

    /// <summary>Who wants what, by the players' indexes.</summary>
    public Dictionary<Msg.MAPTYPE, List<uint>> VoteResult { get; } = [];

    /// <summary>What was chosen.</summary>
    public Msg.MAPTYPE VoteMapResult { get; private set; }

    /// <summary>A result that never comes, or that he has not seen to its end, must not keep the player for ever.</summary>
    public VoteState CurState =>
        Clock.RealTime >= _end + Patience ? VoteState.Stop
        : _state == VoteState.Start && Left <= 0 ? VoteState.Wait : _state;

    /// <summary>Whole ones that are left.</summary>
    public int Second => (int)Left;

    /// <summary>From 1 down to 0.</summary>
    public float Progress => (float)(Left / Tables.CommonCfgInfo.VoteTime);

    /// <summary>0 when the player is not among them.</summary>
    public uint OwnIndex => VotePlayerList.Find(player => player.Id == SelfPlayerInfo.Instance.UserId)?.Index ?? 0;

    public bool HasVoted => VoteResult.Values.Any(voters => voters.Contains(OwnIndex));

    private double Left => _state == VoteState.Start ? Math.Max(0, _end - Clock.RealTime) : 0;

    public static void ReqPlayerVote(Msg.MAPTYPE type) => Server.Fetch(new Msg.CSReqVoteMap { Type = type });

    /// <summary>The result has been shown.</summary>
    public void Finish() => _state = VoteState.Stop;

    /// <summary>A house that has just opened knows nothing of a vote.</summary>
    [AtLogin(LoginStep.Team)]
    private void AwaitNews(Msg.CSRspLogin login) => _end = Math.Min(_end, Clock.RealTime - Patience + Moment);

    [OnMessage]
    private void OnRspPlayerSelectVote(Msg.CSNtfVoteMapStart vote) =>
        Begin(vote.Maps, vote.Players, Tables.CommonCfgInfo.VoteTime);

    /// <summary>He comes back while the others still choose.</summary>
    [OnMessage]
    private void OnVoteInfoNtf(Msg.CSNtfVoteInfo vote)
    {
        var gone = ServerClock.Instance.GetSvrTime() - vote.VoteStartTime;
        Begin(vote.Maps, vote.Players, Math.Max(0, Tables.CommonCfgInfo.VoteTime - gone));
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
