namespace Skirmish.Client;

/// <summary>Generates the vertices of a nine-sliced rectangle, whose borders are not stretched.</summary>
internal sealed class NineSlices
{
    private static readonly int[] All = Cells(withCenter: true);
    private static readonly int[] Frame = Cells(withCenter: false);

    private readonly Vector3[] _points = new Vector3[16];
    private readonly Vector2[] _uvs = new Vector2[16];

    /// <summary>The returned arrays are shared and must not be changed.</summary>
    public static int[] Triangles(bool withCenter) => withCenter ? All : Frame;

    /// <param name="positions">The lower left corner, two opposite corners of the center cell, and the upper right corner.</param>
    /// <param name="uvs">The corresponding texture coordinates.</param>
    public void Write(Mesh mesh, ReadOnlySpan<Vector2> positions, ReadOnlySpan<Vector2> uvs)
    {
        for (var i = 0; i < 16; i++)
        {
            var (x, y) = (i % 4, i / 4);
            _points[i] = new(positions[x].X, positions[y].Y, 0);
            _uvs[i] = new(uvs[x].X, uvs[y].Y);
        }
        (mesh.Vertices, mesh.Uvs) = (_points, _uvs);
    }

    private static int[] Cells(bool withCenter) =>
    [
        .. from cell in Enumerable.Range(0, 9)
           where withCenter || cell != 4
           let corner = cell / 3 * 4 + cell % 3
           from index in Mesh.Quad(corner, corner + 4, corner + 1, corner + 5)
           select index,
    ];
}
