namespace Skirmish.Client;

/// <summary>Base class of speech bubbles and emotes. They follow an entity for a number of seconds in real time.</summary>
public abstract class TimedHud<T> : PrefabInstance<T> where T : TimedHud<T>
{
    private double _endTime;
    private PoolObjectHandle<Entity> _targetEntity;

    /// <summary>Null if the entity no longer exists.</summary>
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
