/*
 * Pairs two bounds, stored as given; a default instance has both at 0.
 */
namespace Skirmish.Battle;

public struct AiValueRange(int min, int max)
{
    public int Min = min;
    public int Max = max;
}
