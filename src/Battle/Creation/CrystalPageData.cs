namespace Skirmish.Battle;

/// <summary>One page of crystals.</summary>
public class CrystalPageData
{
    public uint Id;
    public string Name = "";

    /// <summary>Pairs of crystal id and level.</summary>
    public List<KeyValuePair<uint, uint>> Crystals = [];
}
