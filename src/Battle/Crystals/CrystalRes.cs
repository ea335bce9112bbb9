namespace Skirmish.Battle;

[Resource("Metas/CrystalRes", ".json", false, ResStorageType.Resources)]
public class CrystalRes
{
    public uint ResId;
    public string Name = "";
    public string Desc = "";
    public string Desc2 = "";
    public long[] DescVal0 = [0];
    public long[] DescVal1 = [0];
    public GameMode[] ForbidModes = [];
    public CrystalLevelRes[] LvlRes = [new()];
}
