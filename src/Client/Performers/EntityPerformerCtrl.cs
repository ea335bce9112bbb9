namespace Skirmish.Client;

/// <summary>The look of one entity: its place in the scene, its model, shadow, unit bar and buffs. It only reads the battle.</summary>
public sealed partial class EntityPerformerCtrl : IEntityView, IPresentationUpdator
{
    /// <summary>Where the entity is drawn, where it is heading for, and its height above the ground.</summary>
    public Vector3 CurPos;
    public Vector3 DestPos;
    public float CurHeightPos;

    public float FrameScale = 1;
    public float FrameAngleRad;

    private readonly SceneNode _root;
    private readonly SceneNode _scaleNode;
    private float _localHeight;
    private float _localHudHeight;

    public EntityPerformerCtrl()
    {
        _root = new("Entity");
        _scaleNode = new("Scale", _root);
    }

    public IPresentationUpdator? Prev { get; set; }
    public IPresentationUpdator? Next { get; set; }

    /// <summary>Null between two lives.</summary>
    public Entity? Entity { get; private set; }
    public SceneNode RootNode => _root;
    public SceneNode ScaleNode => _scaleNode;
    public IPrePerformer? PrePerformer { get; set; }

    public Vector3 Pos
    {
        get => IsVisable ? CurPos : DestPos;
        set => _root.LocalPosition = CurPos = DestPos = value;
    }

    public Vector3 HeadPos => CurPos + new Vector3(0, Height, 0);
    public Vector3 CenterPos => CurPos + new Vector3(0, Height * 0.5f, 0);
    public float Height => _localHeight * FrameScale;
    public float HudHeight => _localHudHeight * FrameScale;
    public float LocalHeight => _localHeight;

    /// <summary>The entity faces left.</summary>
    public bool FlipX => FrameAngleRad is > MathF.PI / 2 and < MathF.PI * 3 / 2;

    public bool IsActive { get; private set; }
    public bool IsVisable { get; private set; }
    public bool IsActiveAndVisable => IsActive && IsVisable;

    public bool ModelInited { get; private set; }

    /// <summary>The model, made now if it has not been shown yet.</summary>
    public SceneNode? ModelObj { get; private set; }
    public EntityPerformer? PerformerObj { get; private set; }
    public SceneNode? ShadowNode { get; private set; }

    /// <summary>Decides anew whether the camp that is watched sees the entity.</summary>
    public void ForceRefreshVisiability() { }

    public void InitModel() { }
    public void UninitModel() { }
    public void UpdatePresentation() { }

    public void PreInitialize(Entity entity, EntityRes res, EntityCreateInfo info) => Entity = entity;
    public void Initialize() { }
    public void OnEntityStateChange() { }
    public void Uninitialize() { }
    public void PostUninitialize() => Entity = null;

    public void PlayAnim(AnimPlayInfo anim) { }
    public void StopAnim(string name, AnimLayer layer) { }
    public void PlayAttackAnim(int trick, int ms) { }
    public void AddAnimOverride(string src, string dest) { }
    public void RemoveAnimOverride(string src, string dest) { }

    public void ChangePerformerRes(PerformerChangeNode node) { }
    public void RevertPerformerRes(PerformerChangeNode node) { }
}
