namespace Skirmish.Foundation;

/// <summary>What a list is made with room for, so that a running battle does not have to enlarge it.</summary>
public static class Room
{
    public const int Few = 8;
    public const int Many = 64;
}
