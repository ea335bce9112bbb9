namespace Skirmish.Battle;

/// <summary>
/// The area where the players of a camp appear. While it is locked, they cannot leave it. Players inside get a buff.
/// </summary>
public abstract class BornPoint : IFrameUpdator
{
    private const int BuffItvlMs = 500;
    private const int MaxRings = 20;

    private readonly Func<int, int, bool> _isOuterGround;
    private SimCollider _collider = null!;
    private IVisual? _visual;
    private bool _enabled;
    private bool _locked = true;

    // Only advances while the area is locked.
    private int _timeMs;

    protected BornPoint() => _isOuterGround = IsOuterGround;

    public GameContext Context { get; private set; } = null!;
    public BornPointInfo Info { get; private set; } = null!;
    public uint ThemeId { get; private set; }

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;

            _enabled = value;
            _collider.IsEnable = value;
            _collider.SetDirty();
            if (value && _locked)
                OnLock();
        }
    }

    public bool Locked
    {
        get => _locked;
        set
        {
            if (_locked == value)
                return;

            _locked = value;
            if (_enabled && value)
                OnLock();
        }
    }

    /// <summary>0 if the area is unlocked, or never unlocks by itself.</summary>
    public int UnlockCountDownMs => _locked && Info.UnlockSec > 0 ? UnlockMs - _timeMs : 0;

    public virtual bool ShowEntity => false;
    public virtual Vector2d ShowEntityPos => Info.Pos;

    /// <summary>Path of the visual, with {0} for the theme.</summary>
    public virtual string PerformerRes => "";

    private int UnlockMs => Info.UnlockSec * 1000;

    public virtual void Initialize(GameContext context, BornPointInfo info, uint themeId)
    {
        Context = context;
        Info = info;
        ThemeId = themeId;
        _enabled = false;
        _locked = info.UnlockSec > 0;
        _timeMs = 0;
        CreateCollider();
        _visual = BattleHost.View.Attach(this);
    }

    public virtual void Uninitialize()
    {
        _visual?.Release();
        _visual = null;
        Enabled = false;
        Context.CollisionMgr.RemoveCollider(_collider);
        _collider = null!;
    }

    public virtual void UpdateFrame()
    {
        var frameMs = Context.FrameSynchr.MsPerFrame;
        if (_locked && Info.UnlockSec > 0)
        {
            _timeMs += frameMs;
            _locked = _timeMs < UnlockMs;
        }

        // While the area is locked, the buff is renewed once per interval. When it unlocks, the timer stops at a multiple of the interval,
        // so the buff is renewed every frame. An area that has never been locked gives no buff.
        if (Context.BpBuffId != 0 && Context.FrameSynchr.HasTicked(_timeMs, BuffItvlMs))
            AddBuffToPlayers();
    }

    /// <summary>Keeps the camp's players inside while the area is locked.</summary>
    public void PostUpdateFrame()
    {
        if (!_enabled || !_locked)
            return;

        foreach (var player in Context.PlayerMgr.PlayerList)
        {
            if (player.RoleEntity is not { Physics2D: { } physics } entity || entity.CampId != Info.Id)
                continue;

            var pos = entity.Transform2D.Pos;
            var clamped = ComputeLock(pos, physics.Radius);
            if (clamped != pos)
                entity.Transform2D.SetPosition(clamped, TransformType.Collision, null);
        }
    }

    public abstract Vector2d GetRandomPos();
    public abstract bool IsInBornPoint(Vector2d pos);

    /// <summary>The nearest position at which a body with this radius is completely inside.</summary>
    public abstract Vector2d ComputeLock(Vector2d pos, long radius);

    /// <summary>The nearest ground outside of the spawn area. Returns the position itself if it is already outside.</summary>
    public Vector2d FindNearestOuterGround(Vector2d pos)
    {
        if (!IsInBornPoint(pos))
            return pos;

        var edge = GetNearestEdge(pos);
        return Context.Map.FindNearestPos(edge, _isOuterGround, out var ground, MaxRings) ? ground : edge;
    }

    protected abstract void SetShape(SimCollider collider);
    protected abstract Vector2d GetNearestEdge(Vector2d pos);

    private bool IsOuterGround(int x, int y) =>
        Context.Map.CheckGridHasGround(x, y) && !IsInBornPoint(Context.Map.GetGrid(x, y).Center);

    private void OnLock() => _timeMs = 0;

    private void CreateCollider()
    {
        _collider = Context.CollisionMgr.AddCollider();
        _collider.Flag = ColliderFlag.Static;
        _collider.Cct = CampCheckType.All;
        _collider.SetCamp((int)Info.Id);
        _collider.TargetMask = (uint)PhysicsLayer.Unit;
        _collider.UserData = this;
        _collider.EventHandler = OnCollisionEvent;
        SetShape(_collider);
        _collider.UpdateTransform(Info.Pos, FixedMath.One, 0);
        _collider.Ready();
    }

    private void AddBuffToPlayers()
    {
        foreach (var contact in _collider.CollisionList)
        {
            if (contact.Other.UserData is Entity { Unit: ComPlayerUnit } entity && entity.CampId == Info.Id)
                entity.Buff.AddBuff(Context.BpBuffId, 0, entity, 1, 0);
        }
    }

    // Players who leave the spawn area lose the protection that they got when they revived.
    private void OnCollisionEvent(SimCollider self, SimCollider other, CollisionPair pair)
    {
        if (_enabled && pair.Status == CollisionStatus.Exit && other.UserData is Entity entity && entity.CampId == Info.Id
            && Context.PlayerReviveBuffId != 0)
        {
            entity.Buff.RemoveBuff(Context.PlayerReviveBuffId, entity);
        }
    }
}
