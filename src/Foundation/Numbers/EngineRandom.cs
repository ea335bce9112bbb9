namespace Skirmish.Foundation;

/// <summary>Random numbers for everything outside of the simulation. Not reproducible.</summary>
public sealed class EngineRandom : IRandom
{
    public static EngineRandom Default { get; } = new();

    public long NextRandom() => Random.Shared.NextInt64(uint.MaxValue);
}
