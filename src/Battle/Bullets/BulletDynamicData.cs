namespace Skirmish.Battle;

/// <summary>How one bullet is fired.</summary>
public struct BulletDynamicData
{
    public BulletGroup? Group;

    /// <summary>Replaces the record's range when above 0.</summary>
    public long AtkDistance;
    public ComGameUnit? Target;

    /// <summary>The direction, the place aimed at, or the way to the target.</summary>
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
