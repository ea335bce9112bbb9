namespace Skirmish.Engine;

/// <summary>A component whose appearance can be changed with a material.</summary>
public abstract class MaterialComponent : Component
{
    private ResolvedMaterial _resolved = ResolvedMaterial.Default;
    private Material? _resolvedFrom;
    private (int, int) _resolvedVersion;
    private MaterialValues? _overrides;
    private bool _ownsMaterial;

    /// <summary>May be shared with other components, so changes affect all of them.</summary>
    public Material? SharedMaterial
    {
        get;
        set
        {
            field = value;
            _ownsMaterial = false;
        }
    }

    /// <summary>The component's own material. It is copied from the shared one on first access.</summary>
    public Material Material
    {
        get
        {
            if (!_ownsMaterial)
            {
                SharedMaterial = SharedMaterial ? SharedMaterial.Copy() : new();
                _ownsMaterial = true;
            }
            return SharedMaterial!;
        }
        set => SharedMaterial = value;
    }

    /// <summary>Overrides values of the material for this component only.</summary>
    public MaterialValues Overrides => _overrides ??= new();

    private protected ResolvedMaterial ResolvedMaterial
    {
        get
        {
            var version = (SharedMaterial ? SharedMaterial.Values.Version : 0, _overrides?.Version ?? 0);
            if (_resolvedFrom == SharedMaterial && _resolvedVersion == version)
                return _resolved;
            (_resolvedFrom, _resolvedVersion) = (SharedMaterial, version);
            return _resolved = Resolve(SharedMaterial);
        }
    }

    private protected ResolvedMaterial Resolve(Material? material) => new(material, _overrides);
}
