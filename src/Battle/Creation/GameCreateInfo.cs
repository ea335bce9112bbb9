namespace Skirmish.Battle;

/// <summary>The parameters of a battle.</summary>
public partial class GameCreateInfo
{
    /// <summary>Also the seed of the battle's random numbers.</summary>
    public uint BattleId;
    public Msg.PVPMODE PvpMode;
    public MapConfig MapConfig = null!;
    public Type? FrameSynchrType;
    public List<BattlePlayerData> PlayerDatas = [];
    public List<uint> ValidRoles = [];
    public List<uint> LimitTimeRoles = [];
    public bool CanChooseSameRole = true;

    /// <summary>Adjusts the levels of bots during the battle.</summary>
    public bool DynamicAiLevel;

    /// <summary>The player on this client.</summary>
    public uint HostPlayerId = 1;

    /// <summary>False in replays.</summary>
    public bool CanCtrl = true;
    public bool ShowScenario = true;

    /// <summary>
    /// Gives every player a role in the first frame instead of letting them choose. For screenshots and reproducible battles.
    /// </summary>
    public bool AutoAssignRoles;

    /// <summary>The server sends the players' commands in numbered sequences. Each covers this many milliseconds.</summary>
    public int SequenceInterval;

    /// <summary>The number of the current sequence at login.</summary>
    public uint CurrentSeq;

    /// <summary>Real time in seconds at which the client stops waiting for other players.</summary>
    public float ReadyTime;
    public bool AllReady;
    public List<string> ReadyPlayerList = [];

    public bool IsReplay;
    public string? ReplayDataDir;
    public int ReplayFragCnt;
    public int GameTimeSec;

    /// <summary><c>GameMode.Null</c> if the map is unknown. Such a battle cannot start.</summary>
    public GameMode Mode => MapConfig?.Mode ?? GameMode.Null;

    public bool IsCustomMode => PvpMode.IsCustom;
}
