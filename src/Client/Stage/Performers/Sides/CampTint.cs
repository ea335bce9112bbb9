namespace Skirmish.Client;

/// <summary>The colours for the sides: the default ones or custom ones.</summary>
[TemplatePart]
public class CampTint
{
    public bool UseDefCol = true;

    /// <summary>For the own side, the enemy and neutral entities. The last colour is used for missing ones.</summary>
    public Color[] Colors = [new(0, 0, 1), new(1, 0, 0), new(1, 0, 0)];

    public Color Of(int campIdx) =>
        UseDefCol || Colors.Length == 0 ? CampColors.Of(campIdx) : Colors[Math.Min(Colors.Length - 1, campIdx)];

    /// <summary>Returns the colour for a side. Default colours keep the current alpha.</summary>
    public Color Of(int campIdx, Color current) =>
        UseDefCol || Colors.Length == 0 ? CampColors.Of(campIdx) with { a = current.a } : Of(campIdx);
}
