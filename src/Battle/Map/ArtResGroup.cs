namespace Skirmish.Battle;

/// <summary>A group of decorations that are placed at random.</summary>
[Resource("Metas/ArtResGroup", ".json", false, ResStorageType.Resources)]
public class ArtResGroup
{
    public uint ResId;
    public string Name = "";
    public string Desc = "";
    public ArtResGroupType Type;
    public List<ArtResGroupItem> Items = [];
}

public class ArtResGroupItem
{
    public string Path = "";
    public ArtResGroupDirMode Dir = ArtResGroupDirMode.Random4;
    public ArtResGroupPosMode Pos = ArtResGroupPosMode.Center;
    public int Weight = 100;
}

public enum ArtResGroupType
{
    GroundDec,
    WaterDec,
}

public enum ArtResGroupDirMode
{
    Fixed,
    Random,
    Random4,
    Random2,
}

public enum ArtResGroupPosMode
{
    Center,
    Random,
}
