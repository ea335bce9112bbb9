namespace Skirmish.Battle;

/// <summary>A rune page with the crystals that it creates.</summary>
public sealed class CyrstalPage
{
    public CrystalPageData Data = null!;
    public readonly List<Crystal> Crystals = [];
}
