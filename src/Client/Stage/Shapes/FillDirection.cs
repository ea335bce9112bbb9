namespace Skirmish.Client;

/// <summary>From which side a shape is filled. The radial ones all turn around the middle.</summary>
public enum FillDirection
{
    Horizontal,
    Vertical,
    Radial90,
    Radial180,
    Radial360,
}
