namespace Skirmish.Lobby;

/// <content>The online status of the player, and their request for pieces of a rune.</content>
public sealed partial class PlayerInfo
{
    private const double StatusUpdateInterval = 3;
    private const double RuneBlagUpdateInterval = 10;

    private double _statusTime;
    private double _runeBlagTime;

    public Msg.PLAYERSTATUS Status { get; internal set; }

    public bool IsStatusKnown => _statusTime > 0;

    /// <summary>The map of the battle that the player is in.</summary>
    public uint MapId { get; private set; }

    /// <summary>The version of the player's game.</summary>
    public string AppVersion { get; private set; } = "";

    public bool IsOnline => Status is Msg.PLAYERSTATUS.Hall or Msg.PLAYERSTATUS.Pvp or Msg.PLAYERSTATUS.Team;

    /// <summary>A real player who is online, not a neighbour simulated by the server.</summary>
    public bool IsRealPlayerOnline => IsOnline && Neighbours.Instance.Find(UserId) == null;

    /// <summary>The player is available and has the same version of the game.</summary>
    public bool CanInvite => Status is Msg.PLAYERSTATUS.Hall or Msg.PLAYERSTATUS.Team && AppVersion == Device.Version;

    public bool IsStatusOutOfDate =>
        !Mask.HasFlag(PlayerInfoMask.Basic) || Clock.RealTime - _statusTime > StatusUpdateInterval;

    /// <summary>The rune of which the player requests pieces from friends; 0 for none.</summary>
    public uint BlagRuneId { get; private set; }

    /// <summary>The number of pieces that the player has received for this request.</summary>
    public uint RuneGotCount { get; private set; }
    public uint RuneMaxCount { get; private set; }

    public bool IsRuneBlagOutOfDate => Clock.RealTime - _runeBlagTime > RuneBlagUpdateInterval;

    public string StatusText => Texts.Get($"PlayerStatus_{StatusName}");

    /// <summary>The status; for an offline player the time of their last login.</summary>
    public string LoginTimeText => Status == Msg.PLAYERSTATUS.Offline && Math.Max(LastLoginTime, RegisterTime) is > 0 and var last
        ? ServerClock.Instance.GetShortTimeString(last)
        : StatusText;

    public Color StatusTextOutlineColor =>
        Color.TryParse("#" + Texts.Get($"PlayerStatusColor_{StatusName}"), out var color) ? color : Color.Black;

    // No status is shown for a player who has lost the connection to a battle.
    private string StatusName => Status == Msg.PLAYERSTATUS.PvpOffline ? "" : $"{Status}";

    /// <returns>Whether anything has changed.</returns>
    internal bool SetStatus(Msg.PLAYERSTATUS status, uint mapId, string appVersion)
    {
        var before = (IsStatusKnown, Status, MapId, AppVersion);
        _statusTime = Clock.RealTime;
        (Status, MapId, AppVersion) = (status, mapId, appVersion);
        return before != (true, status, mapId, appVersion);
    }

    /// <param name="info">Null if the player does not request a rune.</param>
    /// <returns>Whether anything has changed.</returns>
    internal bool SetRuneBlagState(Msg.CSDTCrystalInfo? info)
    {
        var before = (BlagRuneId, RuneGotCount, RuneMaxCount);
        _runeBlagTime = Clock.RealTime;
        (BlagRuneId, RuneGotCount, RuneMaxCount) = (info?.CrystalId ?? 0, info?.Count ?? 0, info?.RequestCount ?? 0);
        return before != (BlagRuneId, RuneGotCount, RuneMaxCount);
    }
}
