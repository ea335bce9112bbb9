namespace Skirmish.Battle;

/// <summary>One camp's side of a lane: where its soldiers come from, how far they are, and who helps them.</summary>
public sealed class SoldierLineInfo
{
    public required GridPathInfo PathInfo { get; init; }
    public List<FixedSpawner> Spawners { get; } = [];
    public PoolObjectHandleList<Entity> Towers { get; } = [];

    // Everything below is as of the last refresh.

    public int SoliderCnt { get; set; }

    /// <summary>How many players the lane wants; 0 or less when it wants none.</summary>
    public int NeedPlayerCnt { get; set; }

    /// <summary>The camp's players on the lane whom the enemy sees.</summary>
    public int VisiblePlayerCnt { get; set; }

    /// <summary>The camp's players on the lane, and those who are to go there.</summary>
    public List<BattlePlayer> Players { get; } = [];
    public List<BattlePlayer> DestPlayers { get; } = [];

    /// <summary>The front.</summary>
    public Vector2d LineEndPos { get; set; }
}

/// <summary>A camp's lanes. Lane by lane they face those of the other camp.</summary>
public sealed class CampStateInfo
{
    /// <summary>Players whom no person steers and who have no lane yet.</summary>
    public List<BattlePlayer> FreePlayers { get; } = [];
    public List<SoldierLineInfo> Lines { get; } = [];
    public int AvgLvl { get; set; }
}
