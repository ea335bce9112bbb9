namespace Skirmish.Foundation;

/// <summary>The battle's random numbers: the same seed gives the same numbers on every client (xorshift64*).</summary>
public sealed class FastRandom : IRandom
{
    // The state 0 would never leave 0.
    private const ulong SeedForZero = 0xFFFFFFFF00000000;

    private ulong _seed = SeedForZero;

    /// <summary>The whole state: <see cref="InitSeed"/> with it goes on from here.</summary>
    public ulong CurrentSeed => _seed;

    public void InitSeed(ulong seed) => _seed = seed == 0 ? SeedForZero : seed;

    public long NextRandom()
    {
        _seed = Step(_seed);
        return Output(_seed);
    }

    /// <summary>The number that follows on a seed, without a generator.</summary>
    public static long RandomWithSeed(ulong seed) => Output(Step(seed));

    private static ulong Step(ulong x)
    {
        x ^= x >> 12;
        x ^= x << 25;
        return x ^ x >> 27;
    }

    private static long Output(ulong state) => (long)(state * 0x2545F4914F6CDD1D & long.MaxValue);
}
