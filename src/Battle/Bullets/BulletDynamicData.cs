namespace Skirmish.Battle;

/// <summary>Parameters for firing one bullet.</summary>
public struct BulletDynamicData
{
    public BulletGroup? Group;

    /// <summary>Overrides the range in the record if greater than 0.</summary>
    public long AtkDistance;
    public ComGameUnit? Target;

    /// <summary>A direction, a target position or the offset to the target, depending on the kind of bullet.</summary>
    public Vector2d TargetDirAxis;
    public ComGameUnit? IgnoreTarget;

    public static BulletDynamicData CreateBulletData(Entity source) => default;

    public static BulletDynamicData CreateBulletData(Entity source, ComGameUnit target) => new()
    {
        Target = target,
        TargetDirAxis = target.Entity.Transform2D.Pos - source.Transform2D.Pos,
    };

    public static BulletDynamicData CreateBulletData(Entity source, Vector2d axis) => new() { TargetDirAxis = axis };
}
