namespace Skirmish.Battle;

/// <summary>One rune page.</summary>
public class CrystalPageData
{
    public uint Id;
    public string Name = "";

    /// <summary>Crystal and level.</summary>
    public List<KeyValuePair<uint, uint>> Crystals = [];
}
