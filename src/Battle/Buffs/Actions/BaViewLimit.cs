/*
 * Registers itself as a view filter on the owner's unit while it runs, and decides for a position
 * whether it is in view. The modes around a source go through the buff's whole source list, not
 * just the main source.
 */
namespace Skirmish.Battle;

/// <summary>Limits the owner's view to the surroundings of itself or of the buff's sources.</summary>
[ResMeta(typeof(BaViewLimitMeta))]
public sealed class BaViewLimit : BuffAction<BaViewLimitMeta>, IViewFilter
{
    public bool CheckInView(Vector2d pos) => Meta.Mode switch
    {
        ViewLimitMode.FixdRadiusAroundOwner => IsNear(Owner, pos, Meta.Radius),
        ViewLimitMode.FixdRadiusAroundSource or ViewLimitMode.AroundSourceRadius => IsNearSources(pos),
        _ => true,
    };

    protected override void OnStart() => Owner.Unit?.AddViewFilter(this);
    protected override void OnStop() => Owner.Unit?.RemoveViewFilter(this);

    private bool IsNearSources(Vector2d pos)
    {
        for (var source = Buff.SourceList; source != null; source = source.Next)
        {
            // The circles intersect: with radius 6 and two sources 10 apart, a point 5 from both
            // is in view, but one at distances 2 and 8 is not. Sources without an entity or a
            // radius are skipped, and if none is left, the position is in view.
            if (source.Entity.Value is { } entity && GetRadius(entity) is { } radius && !IsNear(entity, pos, radius))
                return false;
        }

        return true;
    }

    private long? GetRadius(Entity source) =>
        Meta.Mode == ViewLimitMode.AroundSourceRadius ? source.Physics2D?.Radius : Meta.Radius;

    private static bool IsNear(Entity entity, Vector2d pos, long radius) =>
        entity.Transform2D.Pos.SqrDistance(pos) <= FixedMath.FixSquare(radius);
}

public class BaViewLimitMeta
{
    public ViewLimitMode Mode;
    public long Radius = 1_000_000;
}

public enum ViewLimitMode
{
    FixdRadiusAroundOwner,
    FixdRadiusAroundSource,

    /// <summary>Uses the radius of the source's body.</summary>
    AroundSourceRadius,
}
