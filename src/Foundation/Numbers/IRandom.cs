namespace Skirmish.Foundation;

/// <summary>
/// A source of non-negative random numbers. <see cref="RandomExtension"/> converts them to ranges and other types.
/// </summary>
public interface IRandom
{
    long NextRandom();
}
