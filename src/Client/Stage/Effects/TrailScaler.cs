namespace Skirmish.Client;

/// <summary>Scales the width of a trail with the node's size.</summary>
public sealed class TrailScaler : WidthScaler
{
    public TrailRenderer Tr;

    protected override float Width { get => Tr.Width; set => Tr.Width = value; }

    protected override float Scale => Math.Max(Math.Abs(Trans!.WorldScale.X), Math.Abs(Trans.WorldScale.Y));
}
