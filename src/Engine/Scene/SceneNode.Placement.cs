namespace Skirmish.Engine;

public sealed partial class SceneNode
{
    private Matrix4x4 _toWorld;
    private bool _stale = true;
    private bool _moved = true;

    /// <summary>
    /// Raised by every change of the node's place in the world. Whoever reacts to it clears it, for all components of the node.
    /// </summary>
    public bool Moved
    {
        get => _moved;
        set
        {
            // Up to date from here to the root, so that the next change above reaches this node again.
            _ = ToWorld;
            _moved = value;
        }
    }

    public Vector3 LocalPosition { get; set => Place(ref field, value); }

    public Quaternion LocalRotation { get; set => Place(ref field, value); } = Quaternion.Identity;

    /// <summary>A negative scale mirrors.</summary>
    public Vector3 LocalScale { get; set => Place(ref field, value); } = Vector3.One;

    /// <summary>The turn about the view axis in degrees, counter-clockwise, 0 to 360.</summary>
    public float LocalAngle
    {
        get
        {
            var angle = float.RadiansToDegrees(2 * MathF.Atan2(LocalRotation.Z, LocalRotation.W)) % 360;
            return angle < 0 ? angle + 360 : angle;
        }
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(value));
    }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Parent ? Vector3.Transform(value, Parent.ToLocal) : value;
    }

    public Quaternion Rotation
    {
        get => Parent ? Parent.Rotation * Mirrored(LocalRotation, Parent.WorldScale) : LocalRotation;
        set => LocalRotation = Parent ? Mirrored(Quaternion.Inverse(Parent.Rotation) * value, Parent.WorldScale) : value;
    }

    /// <summary>The scale along the node's own axes; exact as long as no turned node is stretched from above.</summary>
    public Vector3 WorldScale
    {
        get => Parent ? Parent.WorldScale * LocalScale : LocalScale;
        set => LocalScale = Parent ? Divide(value, Parent.WorldScale) : value;
    }

    public Matrix4x4 ToWorld
    {
        get
        {
            if (!_stale)
                return _toWorld;
            _toWorld = LocalRotation.IsIdentity ? Matrix4x4.Identity : Matrix4x4.CreateFromQuaternion(LocalRotation);
            _toWorld.X *= LocalScale.X;
            _toWorld.Y *= LocalScale.Y;
            _toWorld.Z *= LocalScale.Z;
            _toWorld.Translation = LocalPosition;
            if (Parent)
                _toWorld *= Parent.ToWorld;
            _stale = false;
            return _toWorld;
        }
    }

    /// <summary>From the world to the node. A node scaled to nothing has no way back and takes everything to its origin.</summary>
    public Matrix4x4 ToLocal => Matrix4x4.Invert(ToWorld, out var inverse) ? inverse : default;

    /// <summary>From the node's own coordinates to the world's.</summary>
    public Vector3 Point(Vector3 local) => Vector3.Transform(local, ToWorld);

    /// <summary>A direction with its length, from the node's own coordinates to the world's.</summary>
    public Vector3 Direction(Vector3 local) => Vector3.TransformNormal(local, ToWorld);

    /// <summary>Turns the node about the view axis so that its own upward axis points along the direction.</summary>
    public void PointUpAlong(Vector2 direction) =>
        Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(direction.Y, direction.X) - MathF.PI / 2);

    // Nothing below a node that is scaled to nothing has a size: its own is kept for later.
    private Vector3 Divide(Vector3 size, Vector3 by) => new(
        by.X == 0 ? LocalScale.X : size.X / by.X, by.Y == 0 ? LocalScale.Y : size.Y / by.Y, by.Z == 0 ? LocalScale.Z : size.Z / by.Z);

    // Below a mirrored node, a turn goes the other way round.
    private static Quaternion Mirrored(Quaternion turn, Vector3 scale)
    {
        float x = scale.X < 0 ? -1 : 1, y = scale.Y < 0 ? -1 : 1, z = scale.Z < 0 ? -1 : 1;
        return new(turn.X * y * z, turn.Y * x * z, turn.Z * x * y, turn.W);
    }

    private void Place<T>(ref T field, T value) where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        PlacementChanged();
    }

    private void PlacementChanged()
    {
        if (_stale && _moved)
            return;
        _stale = _moved = true;
        foreach (var child in _children)
            child.PlacementChanged();
    }
}
