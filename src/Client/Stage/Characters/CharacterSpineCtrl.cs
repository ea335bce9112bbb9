namespace Skirmish.Client;

/// <summary>
/// Translates the state of a character, such as movement, attacks, weapon and direction, to skeleton animations on eight layers. The
/// main layer plays animations on request, by priority, and can disable the other layers.
/// </summary>
public sealed partial class CharacterSpineCtrl : Component
{
    [Flags]
    public enum AnimFlag
    {
        /// <summary>Loops the weapon's attack animation on the body layer while attacking.</summary>
        LoopAttackAnim = 1,
        SupportBackDir = 2,
        SupportExpression = 4,

        /// <summary>Plays "common01" permanently on top of the other layers.</summary>
        SupportCommonLayer = 8,
    }

    /// <summary>True if the model belongs to an entity of a battle.</summary>
    public bool InBattle { get; set; }

    [Optional] public SkeletonAnimation SpineAnim;

    /// <summary>Rotated to the aim of the weapon.</summary>
    [Optional] public SceneNode WeaponDirNode;

    /// <summary>Played when an event or an animation with the name of the node starts.</summary>
    [Optional] public ParticleSystem[] EvtPsNode = [];

    /// <summary>
    /// Visible while an animation is playing that the node's name lists, such as "atk01_1|atk01_2". A leading "!" inverts this.
    /// </summary>
    [Optional] public SceneNode[] AnimPsNode = [];

    /// <summary>Drawn in front of the model in front view, and behind it in back view.</summary>
    [Optional] public SceneNode[] FrontBackNode = [];

    /// <summary>Animations that are replaced during battles.</summary>
    [Optional] public AnimOverrideItem[] BattleAo = [];

    /// <summary>The movement speed at which the run animation plays at its normal speed.</summary>
    public float DefaultSpeed = 3;

    /// <summary>The number of weapons of the model, at most 4.</summary>
    public int AtkAnimCnt = 1;

    public AnimFlag AnimFlags = AnimFlag.SupportBackDir;

    /// <summary>Stores animation overrides, which also apply to the next model of the entity.</summary>
    public EntityPerformerCtrlCache? Cache { get; internal set; }

    private AnimationState? State => SpineAnim ? SpineAnim.state : null;

    private Skeleton? Skeleton => SpineAnim ? SpineAnim.Skeleton : null;

    public bool Paused
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (State != null)
                SpineAnim.timeScale = value ? 0 : 1;
        }
    }

    public bool Front
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            RefreshFront();
        }
    } = true;

    public bool IsMoving
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            RefreshMovement();
        }
    }

    public float MoveSpeed
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (IsMoving)
                RefreshMovement();
        }
    } = 1;

    public bool IsAttacking
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            SetDirty(AnimLayer.Body);
        }
    }

    public int WeaponIndex
    {
        get;
        set
        {
            value = Math.Min(value, AtkAnimCnt - 1);
            if (field == value)
                return;
            field = value;
            RefreshWeapon();
            SetDirty(AnimLayer.Body);
        }
    }

    /// <summary>In radians, counterclockwise from the model's viewing direction.</summary>
    public float WeaponRotAngle
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            RefreshWeaponAngle();
        }
    }

    /// <summary>The direction of movement.</summary>
    public Vector2 Dir { get; set; }

    public Color Color
    {
        get => Skeleton?.Color ?? Color.White;
        set
        {
            if (Skeleton is not { } skeleton || skeleton.Color == value)
                return;
            skeleton.Color = value;
            SpineAnim.MeshDirty = true;
        }
    }

    public float Alpha
    {
        get => Color.a;
        set => Color = Color with { a = value };
    }

    /// <summary>Blends the whole model with this colour. Its alpha is the strength.</summary>
    public Color MixColor
    {
        set
        {
            if (SpineAnim)
                SpineAnim.Overrides.SetColor("_BlendColor", value.a > 0 ? value : Color.Clear);
        }
    }

    protected override void OnCreate()
    {
        if (!SpineAnim && SceneNode.Get<SkeletonAnimation>() is { } animation)
            SpineAnim = animation;
        if (!SpineAnim)
            return;
        SpineAnim.OnStateReset += OnStateReset;
        SpineAnim.OnReset += OnSkeletonReset;
        OnSkeletonReset(SpineAnim);
        OnStateReset();
    }

    protected override void OnLateUpdate() => UpdateAnimations();

    protected override void OnDestroy()
    {
        if (!SpineAnim)
            return;
        SpineAnim.OnStateReset -= OnStateReset;
        SpineAnim.OnReset -= OnSkeletonReset;
        Subscribe(null);
    }

    private void OnSkeletonReset(SkeletonRenderer _)
    {
        RefreshFront();
        RefreshWeapon();
        RefreshWeaponAngle();
        foreach (var node in AnimPsNode)
            ShowParticles(node, playing: false);
        _dirty = AllLayers;
    }

    private void OnStateReset() => Subscribe(State);

    private void RefreshWeaponAngle()
    {
        if (WeaponDirNode)
            WeaponDirNode.LocalAngle = float.RadiansToDegrees(WeaponRotAngle);
    }
}
