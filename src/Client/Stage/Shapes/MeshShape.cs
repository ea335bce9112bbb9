namespace Skirmish.Client;

/// <summary>Base class of components that generate a mesh. Changes are applied before the node is rendered.</summary>
public abstract class MeshShape : Component
{
    /// <summary>Must be set after changing a field that the shape does not check itself.</summary>
    public bool WantRebuild;

    protected Mesh Mesh { get; } = new();

    protected MeshRenderer Renderer { get; private set; } = null!;

    protected virtual bool IsStale => WantRebuild;

    /// <summary>Rebuilds the mesh immediately. Does nothing before the component was created.</summary>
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

    /// <summary>Rebuilds the mesh if anything has changed.</summary>
    public void Refresh()
    {
        if (IsStale)
            Rebuild();
    }

    protected override void OnDestroy() => Utility.SafeDestroy(Mesh);

    /// <summary>Does nothing if the same array is already set.</summary>
    protected void SetTriangles(int[] triangles)
    {
        if (Mesh.GetTriangles() != triangles)
            Mesh.SetTriangles(triangles);
    }

    /// <summary>Sets the triangles of a band whose vertices alternate between its two edges.</summary>
    protected void SetBand(int pieces) =>
        SetTriangles([.. Enumerable.Range(0, pieces).SelectMany(i => Mesh.Quad(2 * i, 2 * i + 1, 2 * i + 2, 2 * i + 3))]);

    /// <summary>Sets a field that the mesh depends on.</summary>
    protected void Change<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        WantRebuild = true;
    }
}
