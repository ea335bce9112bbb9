namespace Skirmish.Client;

/// <summary>The colours in which one thing shows the sides: those that all share, or its own.</summary>
[TemplatePart]
public class CampTint
{
    public bool UseDefCol = true;

    /// <summary>For the own side, the enemy and nobody. The last one stands for those that are missing.</summary>
    public Color[] Colors = [new(0, 0, 1), new(1, 0, 0), new(1, 0, 0)];

    public Color Of(int campIdx) =>
        UseDefCol || Colors.Length == 0 ? CampColors.Of(campIdx) : Colors[Math.Min(Colors.Length - 1, campIdx)];

    /// <summary>The colours that all share leave a thing as translucent as it is.</summary>
    public Color Of(int campIdx, Color present) =>
        UseDefCol || Colors.Length == 0 ? CampColors.Of(campIdx) with { a = present.a } : Of(campIdx);
}
