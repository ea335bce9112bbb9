namespace Skirmish.Battle;

/// <summary>A rune page with its charms.</summary>
public sealed class CyrstalPage
{
    public CrystalPageData Data = null!;
    public readonly List<Crystal> Crystals = [];
}
