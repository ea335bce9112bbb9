namespace Skirmish.Client;

/// <summary>A component that shows a mesh of its own. What changes it is worked in just before the node is drawn.</summary>
public abstract class MeshShape : Component
{
    /// <summary>Set after writing a field of the shape that it does not watch itself.</summary>
    public bool WantRebuild;

    protected Mesh Mesh { get; } = new();

    protected MeshRenderer Renderer { get; private set; } = null!;

    protected virtual bool IsStale => WantRebuild;

    /// <summary>Brings the mesh up to date at once. Before the node wakes there is none.</summary>
    public void Rebuild()
    {
        WantRebuild = false;
        if (Renderer)
            Build();
    }

    protected abstract void Build();

    protected override void OnCreate()
    {
        Renderer = SceneNode.GetOrAdd<MeshRenderer>();
        Renderer.Mesh = Mesh;
        Rebuild();
    }

    protected override void OnWillRender() => Refresh();

    /// <summary>The same, if anything has changed.</summary>
    public void Refresh()
    {
        if (IsStale)
            Rebuild();
    }

    protected override void OnDestroy() => Utility.SafeDestroy(Mesh);

    /// <summary>Lists that stay the same object are taken over only once.</summary>
    protected void SetTriangles(int[] triangles)
    {
        if (Mesh.GetTriangles() != triangles)
            Mesh.SetTriangles(triangles);
    }

    /// <summary>A band whose corners lie in pairs, one from each edge.</summary>
    protected void SetBand(int pieces) =>
        SetTriangles([.. Enumerable.Range(0, pieces).SelectMany(i => Mesh.Quad(2 * i, 2 * i + 1, 2 * i + 2, 2 * i + 3))]);

    /// <summary>Stores a value that the mesh depends on.</summary>
    protected void Change<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        WantRebuild = true;
    }
}
