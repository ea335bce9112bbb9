namespace Skirmish.Client;

/// <summary>What somebody says, over their head for so many seconds of real time.</summary>
public abstract class SaidHud<T> : PrefabInstance<T> where T : SaidHud<T>
{
    private double _endTime;
    private PoolObjectHandle<Entity> _targetEntity;

    /// <summary>None when the entity is gone.</summary>
    public Entity? TargetEntity => _targetEntity.Value;
    public bool Finished { get; private set; }

    protected abstract float Gap { get; }

    public void Unitialize() => _targetEntity = null;

    public void UpdatePresentation()
    {
        Finished |= Clock.RealTime > _endTime;
        SceneNode.PlaceOver(TargetEntity, Gap);
    }

    protected void ShowOver(Entity ent, double seconds)
    {
        _targetEntity = ent;
        _endTime = Clock.RealTime + seconds;
        Finished = false;
    }
}
