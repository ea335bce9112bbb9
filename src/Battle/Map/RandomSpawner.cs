namespace Skirmish.Battle;

/// <summary>Sets out entities at random places.</summary>
public class RandomSpawner : IInitializable<Map, UnitRandomSpawnConfig>, IFrameUpdator
{
    public UnitRandomSpawnConfig Config { get; private set; } = null!;

    public virtual void Initialize(Map p1, UnitRandomSpawnConfig p2) => throw new NotSupportedException("RandomSpawner.Initialize");
    public virtual void Uninitialize() => throw new NotSupportedException("RandomSpawner.Uninitialize");
    public virtual void UpdateFrame() => throw new NotSupportedException("RandomSpawner.UpdateFrame");
    public void CreateOne() => throw new NotSupportedException("RandomSpawner.CreateOne");
    public void DestroyAll() => throw new NotSupportedException("RandomSpawner.DestroyAll");
}
