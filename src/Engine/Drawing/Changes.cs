using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Skirmish.Engine;

/// <summary>
/// Detects which areas of the window have changed since the previous frame. For each tile, the quads that touch it are hashed in
/// drawing order. If the hash is the same, the image is the same.
/// </summary>
internal sealed class Changes
{
    private const int TileSize = 64;

    // Changed areas are merged if at most this many unchanged tiles have to be redrawn.
    private const int MaxUnchangedTiles = 6;

    private readonly List<TileArea> _changedAreas = [];
    private readonly List<ClipArea> _areas = [];
    private ulong[] _hashes = [], _previousHashes = [];
    private int _columns, _rows;

    /// <summary>Marks the whole next image as changed.</summary>
    public void Invalidate() => Array.Clear(_hashes);

    /// <summary>Starts a new image.</summary>
    public void Begin(int width, int height, Color background)
    {
        (_hashes, _previousHashes) = (_previousHashes, _hashes);
        var (columns, rows) = ((width + TileSize - 1) / TileSize, (height + TileSize - 1) / TileSize);
        if ((columns, rows) != (_columns, _rows))
        {
            (_columns, _rows) = (columns, rows);
            _hashes = new ulong[columns * rows];
            _previousHashes = new ulong[columns * rows];
        }
        Array.Fill(_hashes, 1 + (ulong)background.GetHashCode());
    }

    /// <summary>Adds the next quad of the image. Render targets always count as changed.</summary>
    public void Add(ReadOnlySpan<Vertex> corners, GpuTexture texture, ClipArea? clip)
    {
        var (low, high) = Bounds(corners);
        var (left, bottom) = (Index(low.X, _columns), Index(low.Y, _rows));
        var (right, top) = (Index(high.X, _columns), Index(high.Y, _rows));
        var hash = (ulong)RuntimeHelpers.GetHashCode(texture) << 32 | (uint)clip.GetHashCode();
        if (texture.IsTarget)
            hash = Mix(hash, (ulong)Clock.Frame);
        foreach (var value in MemoryMarshal.Cast<Vertex, ulong>(corners))
            hash = Mix(hash, value);
        for (var y = bottom; y <= top; y++)
        {
            foreach (ref var tile in _hashes.AsSpan(y * _columns + left, right - left + 1))
                tile = Mix(tile, hash);
        }
    }

    /// <summary>Returns the changed areas, which do not overlap.</summary>
    public List<ClipArea> Find()
    {
        _changedAreas.Clear();
        for (var y = 0; y < _rows; y++)
        {
            for (int x = 0, end; x < _columns; x = end + 1)
            {
                for (end = x; end < _columns && _hashes[y * _columns + end] != _previousHashes[y * _columns + end];)
                    end++;
                if (end > x)
                    Include(new(x, y, end, y + 1, end - x));
            }
        }
        _areas.Clear();
        foreach (var area in _changedAreas)
            _areas.Add(new(
                area.Left * TileSize, area.Bottom * TileSize, (area.Right - area.Left) * TileSize, (area.Top - area.Bottom) * TileSize));
        return _areas;
    }

    public static (Vector2 Low, Vector2 High) Bounds(ReadOnlySpan<Vertex> corners) => (
        Vector2.Min(Vector2.Min(corners[0].Position, corners[1].Position), Vector2.Min(corners[2].Position, corners[3].Position)),
        Vector2.Max(Vector2.Max(corners[0].Position, corners[1].Position), Vector2.Max(corners[2].Position, corners[3].Position)));

    private void Include(in TileArea area)
    {
        for (var i = 0; i < _changedAreas.Count; i++)
        {
            var union = area.Union(_changedAreas[i]);
            if (union.Unchanged > MaxUnchangedTiles && !area.Overlaps(_changedAreas[i]))
                continue;
            _changedAreas.RemoveAt(i);
            Include(union);
            return;
        }
        _changedAreas.Add(area);
    }

    private static int Index(float coordinate, int count) => Math.Clamp((int)MathF.Floor(coordinate / TileSize), 0, count - 1);

    private static ulong Mix(ulong hash, ulong value) => ulong.RotateLeft((hash ^ value) * 0x9E3779B97F4A7C15, 29);

    /// <summary>A rectangle of tiles, and the number of changed ones.</summary>
    private readonly record struct TileArea(int Left, int Bottom, int Right, int Top, int Changed)
    {
        public int Unchanged => (Right - Left) * (Top - Bottom) - Changed;

        public bool Overlaps(in TileArea other) => Left < other.Right && other.Left < Right && Bottom < other.Top && other.Bottom < Top;

        public TileArea Union(in TileArea other) => new(
            Math.Min(Left, other.Left), Math.Min(Bottom, other.Bottom), Math.Max(Right, other.Right), Math.Max(Top, other.Top),
            Changed + other.Changed);
    }
}
