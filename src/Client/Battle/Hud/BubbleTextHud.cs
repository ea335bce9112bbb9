namespace Skirmish.Client;

/// <summary>A line of text over a character.</summary>
[ResourceConfig("UI/Battle/BubbleTextHud")]
public sealed class BubbleTextHud : PrefabInstance<BubbleTextHud>
{
    private const float Gap = 1.5f;

    public TextRenderer Text;

    // Never, if 0.
    private double _endTime;
    private PoolObjectHandle<Entity> _targetEntity;

    /// <summary>None when the entity is gone.</summary>
    public Entity? TargetEntity => _targetEntity.Value;
    public bool Finished { get; private set; }

    public void Initialize(Entity ent, string text, float time)
    {
        Text.Text = text;
        _targetEntity = ent;
        _endTime = time > 0 ? Clock.RealTime + time : 0;
        Finished = false;
    }

    public void Unitialize() => _targetEntity = null;

    public void UpdatePresentation()
    {
        Finished |= _endTime > 0 && Clock.RealTime > _endTime;
        SceneNode.PlaceOver(TargetEntity, Gap);
    }
}
