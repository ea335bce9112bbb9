namespace Skirmish.Battle;

/// <content>Creates and removes the colliders. Their order is: main collider, upright body, extra shapes, sensors.</content>
public partial class ComPhysics2D
{
    /// <summary>Adds a circle that detects other colliders but never collides.</summary>
    public SimCollider AddSensor(long radius, PhysicsLayer mask, CampCheckType cct, bool ignoreScale)
    {
        var sensor = NewCollider(ignoreScale ? ColliderFlag.IgnoreScale : 0, cct, Vector2d.Zero);
        SetMasks(sensor, 0, 0, mask, 0);
        sensor.IsEnable = Enabled;
        sensor.SetCircle(radius);
        Register(sensor);
        return sensor;
    }

    public void RemoveSensor(SimCollider? sensor)
    {
        if (sensor != null && _colliders.Remove(sensor))
            Entity.GameContext.CollisionMgr.RemoveCollider(sensor);
    }

    private void CreateColliders()
    {
        var main = NewBody(Meta.Flag, Meta.Offset);
        SetMasks(main, Meta.Mask, Meta.CMask, Meta.TargetMask, Meta.TargetCMask);
        main.Priority = Meta.Priority;
        main.SetShape(Meta.Def);
        Register(main);

        if (Meta.AddBody)
            CreateUprightBody();

        foreach (var extra in Meta.ExtraShapes)
            CreateExtraShape(extra, main);
    }

    /// <summary>Creates the collider that bullets hit: an upright rectangle with the width and height of the entity.</summary>
    private void CreateUprightBody()
    {
        var width = (Meta.Def.Meta as IShapeDefine)?.ShapeWidth ?? 0;
        var height = _trans.LocalHeight;
        var body = NewBody(ColliderFlag.IgnoreRotation, new Vector2d(0, height / 2));
        SetMasks(body, PhysicsLayer.Body, PhysicsLayer.Body, 0, 0);
        body.SetRect(new Vector2d(width, FixedMath.FixMul(height, Meta.BodyScale)));
        Register(body);
    }

    private void CreateExtraShape(Physics2DExtraShape shape, SimCollider main)
    {
        var extra = NewBody(Meta.Flag, shape.Offset);
        if (shape.ShareMask)
            (extra.Mask, extra.CMask, extra.TargetMask, extra.TargetCMask) =
                (main.Mask, main.CMask, main.TargetMask, main.TargetCMask);
        else
            SetMasks(extra, shape.Mask, shape.CMask, shape.TargetMask, shape.TargetCMask);

        extra.SetShape(shape.Def);
        Register(extra);
    }

    /// <summary>Creates a collider that belongs to the entity and raises its collision events.</summary>
    private SimCollider NewBody(ColliderFlag flag, Vector2d offset)
    {
        var collider = NewCollider(flag, Meta.Cct, offset);
        collider.UserData = Entity;
        collider.EventHandler = _onCollision;
        return collider;
    }

    private SimCollider NewCollider(ColliderFlag flag, CampCheckType cct, Vector2d offset)
    {
        var collider = Entity.GameContext.CollisionMgr.AddCollider();
        collider.Flag = flag;
        collider.Offset = offset;
        collider.Cct = cct;
        collider.SetCamp((int)Entity.CampId);
        collider.Transform = this;
        return collider;
    }

    /// <summary>
    /// The collision masks are added to the detection masks: colliders that collide on a layer also detect each other there.
    /// </summary>
    private static void SetMasks(
        SimCollider collider, PhysicsLayer mask, PhysicsLayer cmask, PhysicsLayer target, PhysicsLayer ctarget)
    {
        collider.Mask = (uint)(mask | cmask);
        collider.CMask = (uint)cmask;
        collider.TargetMask = (uint)(target | ctarget);
        collider.TargetCMask = (uint)ctarget;
    }

    private void Register(SimCollider collider)
    {
        collider.Ready();
        _colliders.Add(collider);
    }

    private void EnableColliders(bool enable)
    {
        for (var i = 0; i < _colliders.Count; i++)
        {
            if (_colliders[i].IsEnable == enable)
                continue;

            _colliders[i].IsEnable = enable;
            _colliders[i].SetDirty();
        }
    }

    private void RemoveColliders()
    {
        for (var i = 0; i < _colliders.Count; i++)
            Entity.GameContext.CollisionMgr.RemoveCollider(_colliders[i]);

        _colliders.DeepClear();
    }
}
