namespace Skirmish.Foundation;

/// <summary>The simulation's random number generator (xorshift64*). All clients get the same numbers from the same seed.</summary>
public sealed class FastRandom : IRandom
{
    // Used instead of 0, because xorshift would only produce zeros then.
    private const ulong SeedForZero = 0xFFFFFFFF00000000;

    private ulong _seed = SeedForZero;

    /// <summary>The generator's state. Can be passed to <see cref="InitSeed"/> to continue from here.</summary>
    public ulong CurrentSeed => _seed;

    public void InitSeed(ulong seed) => _seed = seed == 0 ? SeedForZero : seed;

    public long NextRandom()
    {
        _seed = Step(_seed);
        return Output(_seed);
    }

    /// <summary>Returns the next number for a seed without changing a generator.</summary>
    public static long RandomWithSeed(ulong seed) => Output(Step(seed));

    private static ulong Step(ulong x)
    {
        x ^= x >> 12;
        x ^= x << 25;
        return x ^ x >> 27;
    }

    private static long Output(ulong state) => (long)(state * 0x2545F4914F6CDD1D & long.MaxValue);
}
