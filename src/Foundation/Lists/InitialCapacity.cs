namespace Skirmish.Foundation;

/// <summary>Initial capacities of lists. Large enough that a running battle does not have to grow them.</summary>
public static class InitialCapacity
{
    public const int Small = 8;
    public const int Large = 64;
}
