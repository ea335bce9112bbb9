namespace Skirmish.Engine;

public sealed partial class SceneNode
{
    private Matrix4x4 _toWorld;
    private bool _stale = true;
    private bool _moved = true;

    /// <summary>
    /// Set when the node's position in the world has changed. Code that reacts to it resets it, which affects all components of the
    /// node.
    /// </summary>
    public bool Moved
    {
        get => _moved;
        set
        {
            // A change of a parent skips nodes that are already outdated. So the transforms up to the root must be up to date, or the next
            // change would not mark this node.
            _ = ToWorld;
            _moved = value;
        }
    }

    public Vector3 LocalPosition { get; set => SetTransform(ref field, value); }

    public Quaternion LocalRotation { get; set => SetTransform(ref field, value); } = Quaternion.Identity;

    /// <summary>A negative scale mirrors the node.</summary>
    public Vector3 LocalScale { get; set => SetTransform(ref field, value); } = Vector3.One;

    /// <summary>The rotation around the z axis in degrees, counterclockwise, from 0 to 360.</summary>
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

    /// <summary>The scale along the node's own axes. Not exact if a rotated node has a parent with a non-uniform scale.</summary>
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

    /// <summary>Transforms world coordinates to local ones. If the scale is 0, everything is transformed to the origin.</summary>
    public Matrix4x4 ToLocal => Matrix4x4.Invert(ToWorld, out var inverse) ? inverse : default;

    /// <summary>Transforms a position from local to world coordinates.</summary>
    public Vector3 Point(Vector3 local) => Vector3.Transform(local, ToWorld);

    /// <summary>Transforms a vector from local to world coordinates.</summary>
    public Vector3 Direction(Vector3 local) => Vector3.TransformNormal(local, ToWorld);

    /// <summary>Rotates the node around the z axis, so that its upward direction points in the given direction.</summary>
    public void AlignUpTo(Vector2 direction) =>
        Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(direction.Y, direction.X) - MathF.PI / 2);

    // If the parent's scale is 0, the world scale cannot be changed, so the current local scale is kept.
    private Vector3 Divide(Vector3 size, Vector3 divisor) => new(
        divisor.X == 0 ? LocalScale.X : size.X / divisor.X,
        divisor.Y == 0 ? LocalScale.Y : size.Y / divisor.Y,
        divisor.Z == 0 ? LocalScale.Z : size.Z / divisor.Z);

    // Mirrored parents reverse the direction of a rotation.
    private static Quaternion Mirrored(Quaternion rotation, Vector3 scale)
    {
        float x = scale.X < 0 ? -1 : 1, y = scale.Y < 0 ? -1 : 1, z = scale.Z < 0 ? -1 : 1;
        return new(rotation.X * y * z, rotation.Y * x * z, rotation.Z * x * y, rotation.W);
    }

    private void SetTransform<T>(ref T field, T value) where T : struct, IEquatable<T>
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
