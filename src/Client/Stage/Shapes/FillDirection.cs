namespace Skirmish.Client;

/// <summary>The direction in which a shape is filled. Radial fills rotate around the center.</summary>
public enum FillDirection
{
    Horizontal,
    Vertical,
    Radial90,
    Radial180,
    Radial360,
}
