using System.Globalization;

namespace Skirmish.Client;

/// <summary>A belt whose texture runs as fast as it carries. All of one speed share a material.</summary>
public sealed class ConveyorBeltPerformer : TerrainPerformer
{
    public Renderer Rdr;

    private Material? _usual;

    protected override void OnCreate() => _usual = Rdr.SharedMaterial;

    protected override void OnInitialize()
    {
        var speed = FixedMath.FixToFloat(Terrain!.Def.CbSpeed);
        if (SharedMaterialMapper.GetOrCreateMat(_usual, speed.ToString(CultureInfo.InvariantCulture), out var material))
            material!.Values.SetFloat("_SpeedY", speed);
        Rdr.SharedMaterial = material;
    }
}
