using System.Numerics;
using System.Runtime.InteropServices;

namespace Skirmish.Foundation;

/// <summary>
/// Random values of various types. Each method draws one number unless its comment states otherwise. This must not change, because
/// all clients must draw the same numbers.
/// </summary>
public static class RandomExtension
{
    public static float NextFloat(this IRandom r) => r.NextRandom() % FixedMath.One / FixedMath.OneF;

    public static float NextFloat(this IRandom r, float max) => r.NextFloat() * max;

    public static float NextFloat(this IRandom r, float min, float max) => (max - min) * r.NextFloat() + min;

    public static double NextDouble(this IRandom r) => r.NextRandom() % 1000000000000 / 1000000000000.0;

    public static double NextDouble(this IRandom r, double max) => r.NextDouble() * max;

    public static double NextDouble(this IRandom r, double min, double max) => (max - min) * r.NextDouble() + min;

    /// <summary>Returns a number from 0 to max, exclusive. If max is 0, no number is drawn.</summary>
    public static long NextLong(this IRandom r, long max) => max == 0 ? 0 : r.NextRandom() % max;

    /// <inheritdoc cref="NextLong(IRandom, long)"/>
    public static int NextInt(this IRandom r, int max) => (int)r.NextLong(max);

    /// <summary>Returns a number from min to max, exclusive. If both are equal, no number is drawn.</summary>
    public static long NextLong(this IRandom r, long min, long max) => min == max ? max : min + r.NextRandom() % (max - min);

    /// <inheritdoc cref="NextLong(IRandom, long, long)"/>
    public static int NextInt(this IRandom r, int min, int max) => min == max ? max : min + (int)(r.NextRandom() % (max - min));

    /// <summary>Returns true with the given probability. If that is 1 or more, no number is drawn.</summary>
    public static bool Chance(this IRandom r, long probability) =>
        probability >= FixedMath.One || r.NextLong(FixedMath.One) < probability;

    /// <summary>
    /// Fills the first <paramref name="count"/> elements with different numbers below max, in ascending order. The number
    /// max - 1 only occurs if count equals max. Draws one random number for each element, but none for the first if count equals max.
    /// </summary>
    public static void NextArray<T>(this IRandom r, T max, int count, Span<T> result)
        where T : IBinaryInteger<T>
    {
        for (var i = 0; i < count; i++)
        {
            var number = T.CreateTruncating(r.NextLong(long.CreateTruncating(max) - count + i));
            InsertDistinct(result[..(i + 1)], number);
        }
    }

    /// <summary>Like <see cref="NextArray"/>. The list must already have enough elements.</summary>
    public static void NextList<T>(this IRandom r, T max, int count, List<T> result)
        where T : IBinaryInteger<T> => r.NextArray(max, count, CollectionsMarshal.AsSpan(result));

    // The last element is free. Numbers from the insertion point on are moved up and incremented, so that all numbers are
    // different.
    private static void InsertDistinct<T>(Span<T> numbers, T number)
        where T : IBinaryInteger<T>
    {
        var index = 0;
        while (index < numbers.Length - 1 && numbers[index] < number)
            index++;

        for (var k = numbers.Length - 1; k > index; k--)
            numbers[k] = numbers[k - 1] + T.One;

        numbers[index] = number;
    }

    /// <summary>Returns a position in a circle around the origin. Draws two numbers, or none if the radius is 0.</summary>
    public static Vector2d NextPosInRadius(this IRandom r, long raidus) =>
        raidus == 0 ? Vector2d.Zero : r.NextPosInRadius(0, raidus);

    /// <summary>Returns a position in a ring around the origin. Draws two numbers, or one if the radii are equal.</summary>
    public static Vector2d NextPosInRadius(this IRandom r, long minRaidus, long maxRaidus)
    {
        var direction = Vector2d.CreateRotation(r.NextLong(FixedMath.TwoPi));
        var square = r.NextLong(FixedMath.FixSquare(minRaidus), FixedMath.FixSquare(maxRaidus));
        return direction.FixMul(FixedMath.FixSqrt(square));
    }

    /// <summary>Returns a position on the border of a rectangle.</summary>
    public static Vector2d NextPosOnRectEdge(this IRandom r, Vector2d leftBottom, long width, long height)
    {
        var distance = FixedMath.Remainder(r.NextRandom(), 2 * (width + height));
        return leftBottom + PointOnBorder(distance, width, height);
    }

    // Goes counterclockwise from the lower left corner.
    private static Vector2d PointOnBorder(long distance, long width, long height)
    {
        if (distance < width)
            return new(distance, 0);

        distance -= width;
        if (distance < height)
            return new(width, distance);

        distance -= height;
        return distance < width ? new(width - distance, height) : new(0, height - (distance - width));
    }
}
