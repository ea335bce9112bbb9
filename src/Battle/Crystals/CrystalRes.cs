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

    public string LocalizedName => Texts.Get($"Crystal_{ResId}_Name");
    public string LocalizedDesc => Texts.Get($"Crystal_{ResId}_Desc");

    /// <summary>Description of the effect at a level. Levels start at 1.</summary>
    public string GetLocalizedDesc(int lvl) =>
        Texts.Get($"Crystal_{ResId}_Desc2", GetDescValue(0, lvl), GetDescValue(1, lvl), GetDescValue(2, lvl));

    private float GetDescValue(int i, int lvl)
    {
        var baseValue = i < DescVal0.Length ? DescVal0[i] : 0;
        var step = i < DescVal0.Length && i < DescVal1.Length ? DescVal1[i] : 0;
        return (baseValue + (lvl - 1) * step) / FixedMath.OneF;
    }
}
