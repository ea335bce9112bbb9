namespace Skirmish.Engine;

/// <summary>The area where particles are emitted, and their initial direction.</summary>
public enum EmitterShape
{
    /// <summary>Upward from a horizontal line with the length 2 × <c>Radius</c>.</summary>
    Edge,

    /// <summary>Outward from a random position within <c>Radius</c>.</summary>
    Disc,

    /// <summary>Upward from a random position in a box of <c>BoxSize</c>.</summary>
    Box,

    /// <summary>From the center, upward with a maximum deviation of <c>Spread</c> degrees.</summary>
    Cone,

    /// <summary>Upward from a random position on a mesh.</summary>
    Mesh,
}
