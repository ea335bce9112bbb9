namespace Skirmish.Foundation;

/// <summary>Random numbers that nobody needs to repeat, for everything outside the battle.</summary>
public sealed class EngineRandom : IRandom
{
    public static EngineRandom Default { get; } = new();

    public long NextRandom() => Random.Shared.NextInt64(uint.MaxValue);
}
