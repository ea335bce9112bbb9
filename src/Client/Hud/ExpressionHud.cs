namespace Skirmish.Client;

/// <summary>A picture over a character, for two seconds of real time.</summary>
public sealed class ExpressionHud
{
    private const double ShowTime = 2;
    private const float Gap = 0.35f;

    private double _startTime;
    private PoolObjectHandle<Entity> _targetEntity;
    private SceneNode? _obj;

    /// <summary>None when the entity is gone.</summary>
    public Entity? TargetEntity => _targetEntity.Value;
    public bool Finished { get; private set; }

    public void Initialize(Entity ent, SceneNode parent, uint expId)
    {
        _targetEntity = ent;
        _startTime = Clock.RealTime;
        Finished = false;
        _obj = GameObjectPoolMgr.Alloc($"AbRes/Expression/expression_{expId}", parent, Vector3.Zero, Vector3.One, Quaternion.Identity);
    }

    public void Unitialize()
    {
        _targetEntity = null;
        if (_obj)
            GameObjectPoolMgr.Recycle(_obj);
        _obj = null;
    }

    public void UpdatePresentation()
    {
        Finished |= Clock.RealTime - _startTime > ShowTime;
        if (_obj)
            _obj.PlaceOver(TargetEntity, Gap);
    }
}
