namespace Skirmish.Client;

/// <summary>A square with edges of one unit, centered on the origin.</summary>
internal static class UnitQuad
{
    private static readonly Vector3[] Points = [new(-0.5f, -0.5f, 0), new(0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0)];
    private static readonly int[] Triangles = [0, 1, 2, 2, 1, 3];

    /// <param name="uvs">An array of four elements, which the mesh keeps.</param>
    public static void Write(Mesh mesh, Vector2[] uvs, Vector2 from, Vector2 to)
    {
        uvs[0] = from;
        uvs[1] = new(to.X, from.Y);
        uvs[2] = new(from.X, to.Y);
        uvs[3] = to;
        (mesh.Vertices, mesh.Uvs) = (Points, uvs);
        if (mesh.SubmeshCount == 0)
            mesh.SetTriangles(Triangles);
    }
}
