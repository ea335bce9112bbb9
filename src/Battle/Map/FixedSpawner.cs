namespace Skirmish.Battle;

/// <summary>Sets out entities in batches at one place.</summary>
public class FixedSpawner : IInitializable<Map, FixedSpawnConfig>, IFrameUpdator
{
    public readonly PoolObjectHandleList<Entity> EntList = new();

    public FixedSpawnConfig Config { get; private set; } = null!;
    public uint Id => Config.Id;
    public bool Active { get; set; }

    public virtual void Initialize(Map p1, FixedSpawnConfig p2) => throw new NotSupportedException("FixedSpawner.Initialize");
    public virtual void Uninitialize() => throw new NotSupportedException("FixedSpawner.Uninitialize");
    public virtual void UpdateFrame() => throw new NotSupportedException("FixedSpawner.UpdateFrame");

    /// <summary>One entity at once, outside the batches.</summary>
    public Entity? CreateOne() => throw new NotSupportedException("FixedSpawner.CreateOne");
    public void ChangeSpawnCount(int cnt) => throw new NotSupportedException("FixedSpawner.ChangeSpawnCount");
    public void SetSpawnResId(uint resId) => throw new NotSupportedException("FixedSpawner.SetSpawnResId");
    public void AddBatch(int batchCnt) => throw new NotSupportedException("FixedSpawner.AddBatch");
}
