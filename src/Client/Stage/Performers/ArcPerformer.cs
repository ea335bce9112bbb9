// Unreachable: no entity has a collision shape that is a sector or an arc
namespace Skirmish.Client;

/// <summary>Sets the angle of sectors and arcs to that of the entity's collision shape.</summary>
public sealed class ArcPerformer : EntitySubPerformer
{
    private const float FullCircleDegrees = 359;

    [Optional] public SectorMesh[] Sectors = [];
    [Optional] public ArcMesh[] Arcs = [];
    public float AngleOffset;

    /// <summary>Placed at the ends of the arc. Hidden for a full circle.</summary>
    [Optional] public SceneNode? ArcStart;
    [Optional] public SceneNode? ArcEnd;

    protected override void OnInitialize()
    {
        if (_entity.Physics2D is not { } body)
            return;

        var angle = body.Meta.Def.Meta switch
        {
            ShapeSectorDefine sector => Degrees(sector.Rad),
            ShapeArcDefine arc => Degrees(arc.Rad),
            _ => 360,
        };
        foreach (var sector in Sectors)
            sector.Angle = angle + AngleOffset;
        foreach (var arc in Arcs)
            arc.Angle = angle + AngleOffset;
        Place(ArcStart, -angle / 2, angle < FullCircleDegrees);
        Place(ArcEnd, angle / 2, angle < FullCircleDegrees);
    }

    private static float Degrees(long radians) => float.RadiansToDegrees(FixedMath.FixToFloat(radians));

    private static void Place(SceneNode? end, float angle, bool shown)
    {
        if (!end)
            return;

        end.SetActive(shown);
        end.LocalAngle = angle;
    }
}
