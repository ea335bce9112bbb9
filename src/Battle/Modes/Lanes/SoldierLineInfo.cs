namespace Skirmish.Battle;

/// <summary>One camp's state of a lane: its spawners, its front and its players.</summary>
public sealed class SoldierLineInfo
{
    public required GridPathInfo PathInfo { get; init; }
    public List<FixedSpawner> Spawners { get; } = [];
    public PoolObjectHandleList<Entity> Towers { get; } = [];

    // The values below are updated by each refresh.

    public int SoliderCnt { get; set; }

    /// <summary>The number of players that the lane needs. 0 or less if it needs none.</summary>
    public int NeedPlayerCnt { get; set; }

    /// <summary>The number of the camp's players on the lane whom the enemy can see.</summary>
    public int VisiblePlayerCnt { get; set; }

    /// <summary>The camp's players on the lane, and those who are assigned to it.</summary>
    public List<BattlePlayer> Players { get; } = [];
    public List<BattlePlayer> DestPlayers { get; } = [];

    /// <summary>The position of the front.</summary>
    public Vector2d LineEndPos { get; set; }
}

/// <summary>The lanes of a camp. Each one has the same index as the enemy's lane that it faces.</summary>
public sealed class CampStateInfo
{
    /// <summary>Players without a lane who are controlled by bots.</summary>
    public List<BattlePlayer> FreePlayers { get; } = [];
    public List<SoldierLineInfo> Lines { get; } = [];
    public int AvgLvl { get; set; }
}
