namespace Skirmish.Battle;

/// <summary>A rune page at work.</summary>
public sealed class CyrstalPage
{
    public CrystalPageData Data = null!;
    public readonly List<Crystal> Crystals = [];
}
