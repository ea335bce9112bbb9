namespace Skirmish.Client;

/// <summary>Scales the width of a line with the node's size perpendicular to the line.</summary>
public sealed class LineScaler : WidthScaler
{
    public LineRenderer Lr;

    protected override float Width { get => Lr.Width; set => Lr.Width = value; }

    protected override float Scale
    {
        get
        {
            if (Lr.PointCount < 2)
                return 1;
            var direction = Vector3.Normalize(Lr.GetPoint(Lr.PointCount - 1) - Lr.GetPoint(0));
            return Vector3.TransformNormal(new(-direction.Y, direction.X, 0), Trans!.ToWorld).Length();
        }
    }
}
