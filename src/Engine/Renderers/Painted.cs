namespace Skirmish.Engine;

/// <summary>Something whose look a material can change.</summary>
public abstract class Painted : Component
{
    private Look _look = Look.Plain;
    private Material? _lookOf;
    private (int, int) _lookVersion;
    private MaterialValues? _overrides;
    private bool _ownsMaterial;

    /// <summary>Used by others too: what changes in it changes everywhere.</summary>
    public Material? SharedMaterial
    {
        get;
        set
        {
            field = value;
            _ownsMaterial = false;
        }
    }

    /// <summary>A material of this renderer alone, copied from the shared one when it is first asked for.</summary>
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

    /// <summary>Values that count for this renderer alone, in place of its material's.</summary>
    public MaterialValues Overrides => _overrides ??= new();

    private protected Look Look
    {
        get
        {
            var version = (SharedMaterial ? SharedMaterial.Values.Version : 0, _overrides?.Version ?? 0);
            if (_lookOf == SharedMaterial && _lookVersion == version)
                return _look;
            (_lookOf, _lookVersion) = (SharedMaterial, version);
            return _look = LookOf(SharedMaterial);
        }
    }

    private protected Look LookOf(Material? material) => new(material, _overrides);
}
