namespace Skirmish.Engine;

/// <summary>
/// A bone. Changes to its position, angle and scale take effect in the next <see cref="Skeleton.UpdateWorldTransform"/>.
/// </summary>
public sealed class Bone(BoneData data, Bone? parent)
{
    public BoneData Data => data;
    public Bone? Parent => parent;

    public float X { get; set; }
    public float Y { get; set; }

    /// <summary>In degrees, counterclockwise.</summary>
    public float Angle { get; set; }
    public float ScaleX { get; set; }
    public float ScaleY { get; set; }

    /// <summary>Transforms coordinates of the bone to coordinates of the skeleton.</summary>
    public Matrix3x2 World { get; private set; }

    public float WorldX => World.M31;
    public float WorldY => World.M32;
    public float WorldAngle => float.RadiansToDegrees(MathF.Atan2(World.M12, World.M11));
    public float WorldScaleX => new Vector2(World.M11, World.M12).Length();
    public float WorldScaleY => new Vector2(World.M21, World.M22).Length();

    /// <summary>True if the bone is mirrored.</summary>
    public bool WorldFlipped => World.GetDeterminant() < 0;

    public void SetToSetupPose()
    {
        (X, Y, Angle) = (data.X, data.Y, data.Angle);
        (ScaleX, ScaleY) = (data.ScaleX, data.ScaleY);
    }

    internal void Update(in Matrix3x2 root)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Angle));
        var local = new Matrix3x2(cos * ScaleX, sin * ScaleX, -sin * ScaleY, cos * ScaleY, X, Y);
        World = local * (parent is null ? root : parent.World);
    }
}
