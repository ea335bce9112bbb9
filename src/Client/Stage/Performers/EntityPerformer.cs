namespace Skirmish.Client;

/// <summary>
/// The root component of an entity's model, which displays the state of the entity. Models are pooled, so one instance is used by
/// several entities one after another.
/// </summary>
public class EntityPerformer : Component, IPresentationUpdator
{
    public float BoundRadius = 0.5f;
    public PerformerFlag Flag;
    public ShadowType Shadow;
    public DirectionMode DirMode = DirectionMode.Rotate;

    /// <summary>Scaled by <c>ExtScale</c> of the entity's record.</summary>
    [Optional] public SceneNode? ExtScaleNode;

    [Optional] public EntitySubPerformer[] Sps = [];

    protected Entity _entity = null!;
    private readonly List<IPresentationUpdator> _updateSps = [];
    private readonly Action<Entity, uint> _showCamp;

    public EntityPerformer() => _showCamp = ShowCamp;

    IPresentationUpdator? IPresentationUpdator.Prev { get; set; }
    IPresentationUpdator? IPresentationUpdator.Next { get; set; }
    public Entity Entity => _entity;

    /// <summary>The controller that owns this model.</summary>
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

    /// <summary>If the updater was added more than once, removes only the last entry.</summary>
    public void RemoveUpdator(IPresentationUpdator updator)
    {
        var index = _updateSps.LastIndexOf(updator);
        if (index >= 0)
            _updateSps.RemoveAt(index);
    }

    /// <summary>Preloads resources that are not part of the template.</summary>
    public virtual void Warmup() { }

    /// <summary>Called once per rendered frame while the entity is visible, and after the model was created.</summary>
    public virtual void UpdatePresentation()
    {
        UpdateDir();
        foreach (var sub in _updateSps)
            sub.UpdatePresentation();
    }

    protected virtual void OnInitialize() { }
    protected virtual void OnUninitialize() { }

    private void ShowCamp(Entity entity, uint camp) => SceneNode.ShowCamp(camp);

    /// <summary>Updates the displayed direction.</summary>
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

    /// <summary>
    /// Returns the angle of the skill that the player is aiming. Null if there is none, or if the player does not own this entity.
    /// </summary>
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
    /// <summary>The model does not scale with the entity.</summary>
    NoScale = 1,
    /// <summary>Has no effect.</summary>
    ItplWithOwner = 2,
    HideWhenOffScreen = 4,
}

public enum ShadowType
{
    None,
    Circle,
    Ellipse,
}

/// <summary>How a model shows the direction of its entity.</summary>
public enum DirectionMode
{
    None,
    Rotate,
    FlipX,

    /// <summary>Follows the skill that the player is aiming, if they own the entity.</summary>
    RotWithSkill,

    /// <summary>Rotated, and flipped so that the model is never upside down.</summary>
    RotateFlipY,
}
