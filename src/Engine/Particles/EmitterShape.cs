namespace Skirmish.Engine;

/// <summary>Where particles begin, and which way they go.</summary>
public enum EmitterShape
{
    /// <summary>Up from a line across, <c>Radius</c> to both sides.</summary>
    Edge,

    /// <summary>Outward from anywhere within <c>Radius</c>.</summary>
    Disc,

    /// <summary>Up from anywhere in a box of <c>BoxSize</c>.</summary>
    Box,

    /// <summary>Up from the middle, <c>Spread</c> degrees to both sides at most.</summary>
    Cone,

    /// <summary>Up from anywhere on the triangles of a mesh.</summary>
    Mesh,
}
