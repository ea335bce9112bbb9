namespace Skirmish.Foundation;

/// <summary>A source of random numbers that are never negative. <see cref="RandomExtension"/> makes useful values of them.</summary>
public interface IRandom
{
    long NextRandom();
}
