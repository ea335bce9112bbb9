namespace Skirmish.Client;

/// <summary>
/// Stands at the top of every model and turns what the battle says about an entity into its look. Models are pooled: one
/// performer serves many entities, one after the other.
/// </summary>
public class EntityPerformer : Component, IPresentationUpdator
{
    public float BoundRadius = 0.5f;
    public PerformerFlag Flag;
    public ShadowType Shadow;
    public DirectionMode DirMode = DirectionMode.Rotate;

    /// <summary>Scaled by the performer record.</summary>
    [Optional] public SceneNode? ExtScaleNode;

    [Optional] public EntitySubPerformer[] Sps = [];

    protected Entity _entity = null!;
    private readonly List<IPresentationUpdator> _updateSps = [];
    private readonly Action<Entity, uint> _showCamp;

    public EntityPerformer() => _showCamp = ShowCamp;

    IPresentationUpdator? IPresentationUpdator.Prev { get; set; }
    IPresentationUpdator? IPresentationUpdator.Next { get; set; }
    public Entity Entity => _entity;

    /// <summary>The controller that owns the model.</summary>
    protected EntityPerformerCtrl Ctrl => _entity.Performer!;

    public void Initialize(Entity entity)
    {
        _entity = entity;
        entity.CampChangeCallback += _showCamp;
        ShowCamp(entity, entity.CampId);
        if (ExtScaleNode)
            ExtScaleNode.LocalScale = new(entity.Res.PerformerRes.ExtScale);
        foreach (var sub in Sps)
            sub.Initialize(entity);
        OnInitialize();
    }

    public void Uninitialize()
    {
        OnUninitialize();
        foreach (var sub in Sps)
            sub.Uninitialize();
        _entity.CampChangeCallback -= _showCamp;
        _entity = null!;
    }

    public void AddUpdator(IPresentationUpdator updator) => _updateSps.Add(updator);

    /// <summary>Takes back the newest entry of this updater.</summary>
    public void RemoveUpdator(IPresentationUpdator updator)
    {
        var at = _updateSps.LastIndexOf(updator);
        if (at >= 0)
            _updateSps.RemoveAt(at);
    }

    /// <summary>Loads ahead what the model will need beyond its own template.</summary>
    public virtual void Warmup() { }

    /// <summary>Once a drawn frame while the entity is seen, and right after the model was made.</summary>
    public virtual void UpdatePresentation()
    {
        UpdateDir();
        foreach (var sub in _updateSps)
            sub.UpdatePresentation();
    }

    protected virtual void OnInitialize() { }
    protected virtual void OnUninitialize() { }

    private void ShowCamp(Entity entity, uint camp) => SceneNode.ShowCamp(camp);

    /// <summary>Shows which way the entity faces.</summary>
    protected virtual void UpdateDir()
    {
        var angle = DirMode == DirectionMode.RotWithSkill ? AngleOfAim() ?? Ctrl.FrameAngleRad : Ctrl.FrameAngleRad;
        var mirror = Ctrl.FlipX ? -1 : 1;
        if (DirMode == DirectionMode.FlipX)
            SceneNode.LocalScale = new(mirror, 1, 1);
        else if (DirMode != DirectionMode.None)
            SceneNode.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
        if (DirMode == DirectionMode.RotateFlipY)
            SceneNode.LocalScale = new(1, mirror, 1);
    }

    /// <summary>Where the player is just aiming a skill, if the entity is theirs.</summary>
    private float? AngleOfAim() =>
        _entity.GetOwnerEntity() == GameStuff.HostEntity
        && GameWorld.Instance.SkillIndicator.CurrentIndicator?.CurrentAxis is { } axis && axis != Vector2.Zero
            ? MathF.Atan2(axis.Y, axis.X)
            : null;

    protected override void OnCreate()
    {
        foreach (var sub in Sps)
        {
            if (sub is IPresentationUpdator updator)
                _updateSps.Add(updator);
        }
    }
}

[Flags]
public enum PerformerFlag
{
    /// <summary>The model keeps its size when the entity grows.</summary>
    NoScale = 1,
    ItplWithOwner = 2,
    HideWhenOffScreen = 4,
}

public enum ShadowType
{
    None,
    Circle,
    Ellipse,
}

/// <summary>How a model shows which way its entity faces.</summary>
public enum DirectionMode
{
    None,
    Rotate,
    FlipX,

    /// <summary>Along the skill that the player is just aiming, if the entity is theirs.</summary>
    RotWithSkill,

    /// <summary>Turned, but never upside down.</summary>
    RotateFlipY,
}
