using System.Runtime.InteropServices;

namespace Skirmish.Engine;

/// <summary>
/// A corner of a quad: its position in pixels from the lower left of the render target, its texture coordinates from 0 to 1, and
/// its color.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 position, Vector2 texturePoint, Paint paint)
{
    public const int Size = 24;

    public Vector2 Position = position;
    public Vector2 TexturePoint = texturePoint;
    public Paint Paint = paint;
}
