/*
 * Registers a static collider on start and removes it on stop. Enter and exit functions are driven
 * by the collider's contact callback, while stay functions are polled in OnUpdate over the current
 * contacts. Both paths end in Exec, which runs the functions with the Executer entity as executor
 * and the touching entity as target.
 */
namespace Skirmish.Battle;

/// <summary>Creates an area that runs functions on entities that enter, stay or leave, while the clip runs.</summary>
[ResMeta(typeof(FcCreateColliderMeta))]
public sealed class FcCreateCollider : FunctionClip<FcCreateCollider, FcCreateColliderMeta>
{
    /// <summary>
    /// Created once in the constructor, so that a restarted clip does not allocate a new delegate.
    /// </summary>
    private readonly Action<SimCollider, SimCollider, CollisionPair> _onContact;
    private SimCollider? _collider;
    /// <summary>
    /// Frame number of the last stay run. It starts at 0, not at the clip's first frame, so the
    /// first run comes in the first update whose frame number exceeds the interval.
    /// </summary>
    private int _lastStayExecFrame;

    public FcCreateCollider() => _onContact = OnContact;

    private Vector2d Pos => Meta.Pos.GetPos(Param) + Meta.Offset;

    public override void OnStart()
    {
        _lastStayExecFrame = 0;
        _collider = Context.CollisionMgr.AddCollider();
        _collider.Flag = ColliderFlag.Static | ColliderFlag.Rotatable;
        _collider.TargetMask = (uint)Meta.TargetMask;
        _collider.Cct = Meta.Cct;
        // Without a camp entity the area gets camp 0.
        _collider.SetCamp((int)(Meta.Camp.GetEntity(Param)?.CampId ?? 0));
        _collider.UserData = this;
        _collider.EventHandler = _onContact;
        _collider.IsEnable = true;
        _collider.SetShape(Meta.Shape);
        _collider.UpdateTransform(Pos, Meta.Scale.GetLength(Param), Meta.Angle);
        _collider.Ready();
    }

    public override void OnUpdate(int timeMs)
    {
        if (Meta.Dynamic)
            Follow(_collider!);

        var frame = Context.FrameSynchr.CurrentFrame;
        // The interval is converted to frames and must be exceeded, not just reached. If FrameMs
        // is 50, a StayItvMs of 200 gives 4 frames, so a difference of 4 still waits and the
        // functions run every fifth frame.
        if (Meta.StayItvMs < 1 || frame - _lastStayExecFrame <= Meta.StayItvMs / FrameMs)
            return;

        _lastStayExecFrame = frame;
        foreach (var other in _collider!.GetContactColliders())
            Exec(Meta.StayFunc, other);
    }

    public override void OnStop()
    {
        // Clearing the field after the removal is what makes OnContact reject contacts that are
        // reported late.
        Context.CollisionMgr.RemoveCollider(_collider);
        _collider = null;
    }

    private void Follow(SimCollider collider)
    {
        // Skips the update when nothing has moved. The angle is not compared, since it comes from
        // Meta and not from the blackboard.
        var (pos, scale) = (Pos, Meta.Scale.GetLength(Param));
        if (collider.Pos == pos && collider.Scale == scale)
            return;

        collider.UpdateTransform(pos, scale, Meta.Angle);
        collider.SetDirty();
    }

    // Contacts of the current physics step are still reported after one of them has stopped the clip.
    private void OnContact(SimCollider collider, SimCollider other, CollisionPair pair)
    {
        if (_collider != collider)
            return;

        if (pair.Status == CollisionStatus.Enter)
            Exec(Meta.EnterFunc, other);
        else if (pair.Status == CollisionStatus.Exit)
            Exec(Meta.ExitFunc, other);
    }

    /// <summary>
    /// Colliders whose UserData is not an entity are ignored, such as other areas, which store
    /// their clip there. The executor is looked up for each contact, so nothing runs while its slot
    /// is empty.
    /// </summary>
    private void Exec(FunctionRes[] functions, SimCollider other)
    {
        if (other.UserData is Entity entity && Meta.Executer.GetEntity(Param) is { } executor)
            FunctionManager.ExecFunction(functions, Context, executor, entity);
    }
}

public class FcCreateColliderMeta
{
    public FsPosParam Pos = new();

    /// <summary>Updates the position and the scale while the clip runs.</summary>
    public bool Dynamic;
    public Vector2d Offset;
    [FixedRad] public long Angle;
    public ShapeDefine Shape = new();
    public FsLengthParam Scale = new() { Len = 1_000_000 };

    /// <summary>An entity of the team to which the area belongs.</summary>
    public FsParamIndex Camp;
    public CampCheckType Cct = CampCheckType.All;
    public PhysicsLayer TargetMask;
    public FsParamIndex Executer;
    public FunctionRes[] EnterFunc = [];
    public FunctionRes[] ExitFunc = [];

    /// <summary>0 for never.</summary>
    public int StayItvMs;
    public FunctionRes[] StayFunc = [];
}
