// Unmet: nothing on a map of today has the body of a sector or an arc
namespace Skirmish.Client;

/// <summary>Gives sectors and arcs the angle that the entity's body has; a whole circle has no ends.</summary>
public sealed class ArcPerformer : EntitySubPerformer
{
    private const float WholeCircle = 359;

    [Optional] public SectorMesh[] Sectors = [];
    [Optional] public ArcMesh[] Arcs = [];
    public float AngleOffset;

    /// <summary>Stand at the two ends.</summary>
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
        Place(ArcStart, -angle / 2, angle < WholeCircle);
        Place(ArcEnd, angle / 2, angle < WholeCircle);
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
