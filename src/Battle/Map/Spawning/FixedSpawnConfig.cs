namespace Skirmish.Battle;

public class FixedSpawnConfig
{
    public uint Id;
    public bool Active = true;
    public FixedSpawnMode Mode;
    [ResId(typeof(EntityRes))] public uint ResId;
    public uint MapEntId;
    public uint CampId;
    [MapPlace] public Vector2d Pos;
    [FixedRad] public long Angle;

    /// <summary>Negative for an unlimited number of batches.</summary>
    public int BatchCnt = -1;
    public int DelayMs;
    [Range(1, int.MaxValue)] public int ItvlMs = 10_000;

    /// <summary>Number of entities in a batch, and the time between two of them.</summary>
    public int Count = 1;
    public int EachItvlMs = 500;
    public EntityDynMeta DynMetas = new();
}
