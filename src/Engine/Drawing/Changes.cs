using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Skirmish.Engine;

/// <summary>
/// Detects which areas of the window have changed since the previous frame. For each tile, the quads that touch it are hashed in
/// drawing order. If the hash is the same, the image is the same.
/// </summary>
internal sealed class Changes
{
    private const int Tile = 64;

    // Changed areas are merged if at most this many unchanged tiles have to be redrawn.
    private const int MaxUnchangedTiles = 6;

    private readonly List<Part> _parts = [];
    private readonly List<ClipArea> _areas = [];
    private ulong[] _now = [], _before = [];
    private int _across, _up;

    /// <summary>Marks the whole next image as changed.</summary>
    public void Forget() => Array.Clear(_now);

    /// <summary>Starts a new image.</summary>
    public void Begin(int width, int height, Color wipe)
    {
        (_now, _before) = (_before, _now);
        var (across, up) = ((width + Tile - 1) / Tile, (height + Tile - 1) / Tile);
        if ((across, up) != (_across, _up))
        {
            (_across, _up) = (across, up);
            _now = new ulong[across * up];
            _before = new ulong[across * up];
        }
        Array.Fill(_now, 1 + (ulong)wipe.GetHashCode());
    }

    /// <summary>Adds the next quad of the image. Render targets always count as changed.</summary>
    public void Add(ReadOnlySpan<Vertex> corners, GpuTexture texture, ClipArea? clip)
    {
        var (low, high) = Bounds(corners);
        var (left, bottom) = (Index(low.X, _across), Index(low.Y, _up));
        var (right, top) = (Index(high.X, _across), Index(high.Y, _up));
        var sum = (ulong)RuntimeHelpers.GetHashCode(texture) << 32 | (uint)clip.GetHashCode();
        if (texture.IsTarget)
            sum = Mix(sum, (ulong)Clock.Frame);
        foreach (var part in MemoryMarshal.Cast<Vertex, ulong>(corners))
            sum = Mix(sum, part);
        for (var y = bottom; y <= top; y++)
        {
            foreach (ref var tile in _now.AsSpan(y * _across + left, right - left + 1))
                tile = Mix(tile, sum);
        }
    }

    /// <summary>Returns the changed areas, which do not overlap.</summary>
    public List<ClipArea> Find()
    {
        _parts.Clear();
        for (var y = 0; y < _up; y++)
        {
            for (int x = 0, end; x < _across; x = end + 1)
            {
                for (end = x; end < _across && _now[y * _across + end] != _before[y * _across + end];)
                    end++;
                if (end > x)
                    Include(new(x, y, end, y + 1, end - x));
            }
        }
        _areas.Clear();
        foreach (var part in _parts)
            _areas.Add(new(part.Left * Tile, part.Bottom * Tile, (part.Right - part.Left) * Tile, (part.Top - part.Bottom) * Tile));
        return _areas;
    }

    public static (Vector2 Low, Vector2 High) Bounds(ReadOnlySpan<Vertex> corners) => (
        Vector2.Min(Vector2.Min(corners[0].Position, corners[1].Position), Vector2.Min(corners[2].Position, corners[3].Position)),
        Vector2.Max(Vector2.Max(corners[0].Position, corners[1].Position), Vector2.Max(corners[2].Position, corners[3].Position)));

    private void Include(in Part part)
    {
        for (var i = 0; i < _parts.Count; i++)
        {
            var both = part.With(_parts[i]);
            if (both.Unchanged > MaxUnchangedTiles && !part.Meets(_parts[i]))
                continue;
            _parts.RemoveAt(i);
            Include(both);
            return;
        }
        _parts.Add(part);
    }

    private static int Index(float place, int count) => Math.Clamp((int)MathF.Floor(place / Tile), 0, count - 1);

    private static ulong Mix(ulong sum, ulong part) => ulong.RotateLeft((sum ^ part) * 0x9E3779B97F4A7C15, 29);

    /// <summary>A rectangle of tiles, and the number of changed ones.</summary>
    private readonly record struct Part(int Left, int Bottom, int Right, int Top, int Changed)
    {
        public int Unchanged => (Right - Left) * (Top - Bottom) - Changed;

        public bool Meets(in Part other) => Left < other.Right && other.Left < Right && Bottom < other.Top && other.Bottom < Top;

        public Part With(in Part other) => new(
            Math.Min(Left, other.Left), Math.Min(Bottom, other.Bottom), Math.Max(Right, other.Right), Math.Max(Top, other.Top),
            Changed + other.Changed);
    }
}
