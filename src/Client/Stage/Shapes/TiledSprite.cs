namespace Skirmish.Client;

/// <summary>Repeats a sprite in a row, and shows a part of the repetitions, such as marks on a bar.</summary>
public sealed class TiledSprite : SpriteShape
{
    /// <summary>In pixels.</summary>
    public float TileWidth = 10;

    /// <summary>The number of tiles over the whole width. The last one is at the right edge.</summary>
    public float TileCount = 5;

    public float Ratio = 1;

    private int _shown;
    private Vector3[] _points = [];
    private Vector2[] _uvs = [];
    private Color[] _colors = [];

    private int TilesToShow => Math.Max(0, (int)(TileCount * Ratio));

    public void SetRatio(float r)
    {
        Ratio = r;
        WantRebuild |= TilesToShow != _shown;
    }

    public void SetTileCnt(float t) => Change(ref TileCount, t);

    protected override void Build(Sprite sprite)
    {
        Resize(TilesToShow);
        var (size, uvRect) = (Extent, GetUvRect(sprite));
        var half = new Vector2(TileWidth / PixPerUnit, size.Y) / 2;
        Array.Clear(_points);
        for (var tile = 0; tile < _shown; tile++)
        {
            var center = new Vector2(size.X / TileCount * (tile + 1) - size.X / 2, 0);
            SetTile(tile, Rectangles.Between(center - half, center + half), uvRect);
        }
        Array.Fill(_colors, Color);
        Mesh.Vertices = _points;
        Mesh.Uvs = _uvs;
        Mesh.Colors = _colors;
    }

    private void SetTile(int tile, in Rect rect, in Rect uvRect)
    {
        for (var corner = 0; corner < 4; corner++)
        {
            var fraction = new Vector2(corner / 2, corner % 2);
            _points[4 * tile + corner] = new(rect.Min + fraction * rect.Size, 0);
            _uvs[4 * tile + corner] = uvRect.Min + fraction * uvRect.Size;
        }
    }

    // Only grows the arrays. Hidden tiles have the size 0.
    private void Resize(int tiles)
    {
        _shown = tiles;
        if (4 * tiles <= _points.Length)
            return;

        _points = new Vector3[4 * tiles];
        _uvs = new Vector2[4 * tiles];
        _colors = new Color[4 * tiles];
        SetTriangles([.. Enumerable.Range(0, tiles).SelectMany(i => Mesh.Quad(4 * i, 4 * i + 1, 4 * i + 2, 4 * i + 3))]);
    }
}
