namespace Skirmish.Screens;

// Unreachable: for particles in the shape of a character; no effect uses it yet
/// <summary>Makes particles use a mesh that can change, either as their own shape or as the surface that emits them.</summary>
public sealed class ParticleMeshBinder : Component
{
    public enum BindType { Renderer, Shape }

    public BindType Bt;
    public ParticleSystem Ps;
    public MeshRenderer MeshFilter;

    private Mesh? _mesh;

    protected override void OnEnable() => _mesh = null;

    protected override void OnUpdate()
    {
        if (MeshFilter.Mesh == _mesh)
            return;

        _mesh = MeshFilter.Mesh;
        if (Bt == BindType.Renderer)
            Ps.ParticleMesh = _mesh;
        else
            Ps.ShapeMesh = _mesh;
    }
}
