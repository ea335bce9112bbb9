using System.Globalization;

namespace Skirmish.Client;

/// <summary>A conveyor belt whose texture scrolls at the speed of the belt. Belts with the same speed share a material.</summary>
public sealed class ConveyorBeltPerformer : TerrainPerformer
{
    public Renderer Rdr;

    private Material? _defaultMaterial;

    public override void RefreshFromTerrainDefine(TerrainDefine td)
    {
        var speed = FixedMath.FixToFloat(td.CbSpeed);
        if (SharedMaterialMapper.GetOrCreateMat(_defaultMaterial, speed.ToString(CultureInfo.InvariantCulture), out var material))
            material!.Values.SetFloat("_SpeedY", speed);
        Rdr.SharedMaterial = material;
    }

    protected override void OnCreate() => _defaultMaterial = Rdr.SharedMaterial;

    protected override void OnInitialize() => RefreshFromTerrainDefine(Terrain!.Def);
}
