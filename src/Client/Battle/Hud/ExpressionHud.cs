namespace Skirmish.Client;

/// <summary>A picture over a character, for two seconds of real time.</summary>
[ResourceConfig("UI/Battle/ExpressionHud")]
public sealed class ExpressionHud : PrefabInstance<ExpressionHud>
{
    private const double ShowTime = 2;
    private const float Gap = 1.7f;

    public SpriteRenderer Picture;

    private double _startTime;
    private PoolObjectHandle<Entity> _targetEntity;

    /// <summary>None when the entity is gone.</summary>
    public Entity? TargetEntity => _targetEntity.Value;
    public bool Finished { get; private set; }

    public static Sprite? GetPicture(uint expId) => ResourceManager.Load<Sprite>($"AbRes/Expression/expression_{expId}");

    public void Initialize(Entity ent, uint expId)
    {
        Picture.Sprite = GetPicture(expId);
        _targetEntity = ent;
        _startTime = Clock.RealTime;
        Finished = false;
    }

    public void Unitialize() => _targetEntity = null;

    public void UpdatePresentation()
    {
        Finished |= Clock.RealTime - _startTime > ShowTime;
        SceneNode.PlaceOver(TargetEntity, Gap);
    }
}
