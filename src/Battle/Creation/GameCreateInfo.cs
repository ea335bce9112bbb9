namespace Skirmish.Battle;

/// <summary>Everything that a battle is made from.</summary>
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

    /// <summary>Computer players adapt their level during the battle.</summary>
    public bool DynamicAiLevel;

    public uint HostPlayerId = 1;

    /// <summary>False in replays.</summary>
    public bool CanCtrl = true;
    public bool ShowScenario = true;

    /// <summary>Nobody chooses: all have a role from the first frame on. For pictures, and wherever a battle has to be the same again.</summary>
    public bool RolesAtOnce;

    /// <summary>Milliseconds in one sequence of the server's stream, and how far it was at login.</summary>
    public int SequenceInterval;
    public uint CurrentSeq;

    /// <summary>Real time in seconds at which the wait for others ends.</summary>
    public float ReadyTime;
    public bool AllReady;
    public List<string> ReadyPlayerList = [];

    public bool IsReplay;
    public string? ReplayDataDir;
    public int ReplayFragCnt;
    public int GameTimeSec;

    /// <summary>None when the map is unknown; such a battle cannot start.</summary>
    public GameMode Mode => MapConfig?.Mode ?? GameMode.Null;

    public bool IsCustomMode => PvpMode.IsCustom;
}
