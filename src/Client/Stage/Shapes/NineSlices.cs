namespace Skirmish.Client;

/// <summary>Nine cells between four lines across and four lines up: what is stretched lies in the middle ones.</summary>
internal sealed class NineSlices
{
    private static readonly int[] All = Cells(withMiddle: true);
    private static readonly int[] Frame = Cells(withMiddle: false);

    private readonly Vector3[] _points = new Vector3[16];
    private readonly Vector2[] _uvs = new Vector2[16];

    /// <summary>Shared lists, not to be changed.</summary>
    public static int[] Triangles(bool withMiddle) => withMiddle ? All : Frame;

    /// <param name="places">The lower left corner, both corners of the middle cell, the upper right corner.</param>
    /// <param name="uvs">The same on the texture.</param>
    public void Write(Mesh mesh, ReadOnlySpan<Vector2> places, ReadOnlySpan<Vector2> uvs)
    {
        for (var i = 0; i < 16; i++)
        {
            var (x, y) = (i % 4, i / 4);
            _points[i] = new(places[x].X, places[y].Y, 0);
            _uvs[i] = new(uvs[x].X, uvs[y].Y);
        }
        (mesh.Vertices, mesh.Uvs) = (_points, _uvs);
    }

    private static int[] Cells(bool withMiddle) =>
    [
        .. from cell in Enumerable.Range(0, 9)
           where withMiddle || cell != 4
           let corner = cell / 3 * 4 + cell % 3
           from index in Mesh.Quad(corner, corner + 4, corner + 1, corner + 5)
           select index,
    ];
}
