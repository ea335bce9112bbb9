namespace Skirmish.Client;

/// <summary>
/// Turns what a character does (walks, shoots, holds its second weapon, shows its back) into animations, in eight layers
/// that lie over each other. The main layer plays what others ask for, by priority, and may switch the other layers off.
/// </summary>
public sealed partial class CharacterSpineCtrl : Component
{
    [Flags]
    public enum AnimFlag
    {
        /// <summary>While it attacks, the body loops the attack of the weapon.</summary>
        LoopAttackAnim = 1,
        SupportBackDir = 2,
        SupportExpression = 4,

        /// <summary>"common01" plays over everything, all the time.</summary>
        SupportCommonLayer = 8,
    }

    /// <summary>The model belongs to an entity of a battle.</summary>
    public bool InBattle { get; set; }

    [Optional] public SkeletonAnimation SpineAnim;

    /// <summary>Turned to where the weapon aims.</summary>
    [Optional] public SceneNode WeaponDirNode;

    /// <summary>Each plays when an event or an animation of its node's name begins.</summary>
    [Optional] public ParticleSystem[] EvtPsNode = [];

    /// <summary>
    /// Shown while an animation plays that the node's name lists ("atk01_1|atk01_2"), or hidden if it begins with "!".
    /// </summary>
    [Optional] public SceneNode[] AnimPsNode = [];

    /// <summary>Before the model while it shows its front, behind it otherwise.</summary>
    [Optional] public SceneNode[] FrontBackNode = [];

    /// <summary>Other animations to play in a battle.</summary>
    [Optional] public AnimOverrideItem[] BattleAo = [];

    /// <summary>At this speed the feet move as fast as they were drawn.</summary>
    public float DefaultSpeed = 3;

    /// <summary>How many weapons the model has, 4 at most.</summary>
    public int AtkAnimCnt = 1;

    public AnimFlag AnimFlags = AnimFlag.SupportBackDir;

    /// <summary>The wishes of the entity, which outlive the model.</summary>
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
            RefreshSteps();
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
                RefreshSteps();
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

    /// <summary>In radians, counter-clockwise from where the model looks.</summary>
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

    /// <summary>Where the character is going.</summary>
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

    /// <summary>The whole model is mixed toward this colour, by its alpha.</summary>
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
        if (!SpineAnim && SceneNode.Get<SkeletonAnimation>() is { } own)
            SpineAnim = own;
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
        Listen(null);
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

    private void OnStateReset() => Listen(State);

    private void RefreshWeaponAngle()
    {
        if (WeaponDirNode)
            WeaponDirNode.LocalAngle = float.RadiansToDegrees(WeaponRotAngle);
    }
}
