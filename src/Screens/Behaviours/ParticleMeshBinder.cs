namespace Skirmish.Screens;

// Unmet: for particles in the shape of a character; no effect is one yet
/// <summary>Lets particles follow a mesh that changes: they look like it, or come out of it.</summary>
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
