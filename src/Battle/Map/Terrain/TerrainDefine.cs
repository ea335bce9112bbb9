namespace Skirmish.Battle;

[Resource("Metas/TerrainDefine", ".json", false, ResStorageType.Resources)]
public class TerrainDefine
{
    /// <summary>Maximum side length of a footprint with a mask.</summary>
    public const int MaxGridCount = 8;

    public string GroupName = "";
    public uint ResId;
    public string Name = "";
    public string Desc = "";
    public bool Visable = true;
    public string Res = "";
    public TerrainType Type;
    public TerrainFillMethod Fm;
    public uint FId;
    [ResId(typeof(BuffRes))] public uint BuffId;

    /// <summary>Speed of a conveyor belt, in units per second.</summary>
    public long CbSpeed = 1_000_000;
    public int ColorIndex = -1;
    public int GridX = 1;
    public int GridY = 1;
    public TerrainFillType FillType = TerrainFillType.Full;
    public ulong GridMask = ulong.MaxValue;

    /// <summary>The color on minimaps. Transparent if none is configured.</summary>
    public Color Color => ColorIndex < 0
        ? GameConfig.Instance.TerrainDefaultColors.ElementAtOrDefault((int)Type)
        : GameConfig.Instance.TerrainExtraColors.ElementAtOrDefault(ColorIndex);
}
