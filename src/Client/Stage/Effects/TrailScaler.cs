namespace Skirmish.Client;

/// <summary>Scales a trail by how large the node is.</summary>
public sealed class TrailScaler : WidthScaler
{
    public TrailRenderer Tr;

    protected override float Width { get => Tr.Width; set => Tr.Width = value; }

    protected override float Scale => Math.Max(Math.Abs(Trans!.WorldScale.X), Math.Abs(Trans.WorldScale.Y));
}
