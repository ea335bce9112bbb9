using System.Runtime.InteropServices;

namespace Skirmish.Engine;

/// <summary>
/// A corner of a quad: its place in pixels of the target, right and up from the lower left; its place on the card's texture,
/// 0 to 1; and its colours.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 place, Vector2 spot, Paint paint)
{
    public const int Size = 24;

    public Vector2 Place = place;
    public Vector2 Spot = spot;
    public Paint Paint = paint;
}
