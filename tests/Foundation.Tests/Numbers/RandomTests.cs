/*
 * Checks that the random generator is reproducible, both in its numbers and in how many of them
 * each helper method uses up. Two generators in the same state stay equal only while they draw
 * equally often, so CurrentSeed serves to compare them. The remaining tests draw many values and
 * check the bounds that hold whatever the numbers are.
 */
namespace Skirmish.Foundation.Tests;

public class RandomTests
{
    private readonly FastRandom _random = new();

    [Fact]
    public void A_seed_always_produces_the_same_numbers()
    {
        // A generator created without a seed starts from a fixed state, not from the time.
        Assert.Equal([5034983439502853763, 3815548613224513139, 2314018532681809591], Draw(3));

        _random.InitSeed(1);
        Assert.Equal([5180492295206395165, 3156925108060775709, 4166126042076094295], Draw(3));
        Assert.Equal(5180492295206395165, FastRandom.RandomWithSeed(1));

        _random.InitSeed(0);
        // A seed of 0 is accepted and leads to a state other than 0.
        Assert.Equal(18446744069414584320, _random.CurrentSeed);
    }

    // If a method draws one number more or less, all later random numbers of a battle change.
    [Fact]
    public void Each_method_draws_a_fixed_count_of_numbers()
    {
        (string Call, int Draws, Action<IRandom> Run)[] cases =
        [
            ("NextFloat", 1, r => r.NextFloat(1, 2)),
            ("NextInt", 1, r => r.NextInt(5)),
            ("NextInt(0)", 0, r => Assert.Equal(0, r.NextInt(0))),
            ("NextInt(5, 5)", 0, r => Assert.Equal(5, r.NextInt(5, 5))),
            ("NextLong(5, 5)", 0, r => Assert.Equal(5, r.NextLong(5L, 5))),
            ("NextArray", 3, r => r.NextArray(10, 3, new int[3])),
            ("NextPosInRadius", 2, r => r.NextPosInRadius(3000000)),
            ("NextPosInRadius(0)", 0, r => Assert.Equal(Vector2d.Zero, r.NextPosInRadius(0))),
            ("NextPosInRadius of a thin ring", 1, r => r.NextPosInRadius(3000000, 3000000)),
            ("NextPosOnRectEdge", 1, r => r.NextPosOnRectEdge(Vector2d.One, 1, 1)),
            ("NextPosOnRectEdge of a point", 1, r => Assert.Equal(Vector2d.One, r.NextPosOnRectEdge(Vector2d.One, 0, 0))),
        ];

        // A reference generator is advanced by the expected count, and both must end in the same
        // state. A range with one possible value, such as NextInt(5, 5), draws nothing, but
        // NextPosOnRectEdge draws once even for a point.
        foreach (var (call, draws, run) in cases)
        {
            var expected = new FastRandom();
            for (var i = 0; i < draws; i++)
                expected.NextRandom();

            var random = new FastRandom();
            run(random);
            Assert.True(expected.CurrentSeed == random.CurrentSeed, call);
        }
    }

    [Fact]
    public void Several_numbers_are_distinct_ascending_and_within_bounds()
    {
        // The fifth entry is a guard: NextList may overwrite the first four only.
        var picks = new List<long> { 0, 0, 0, 0, 99 };
        for (var i = 0; i < 1000; i++)
        {
            _random.NextList(6, 4, picks);
            // Sorting and removing duplicates leaves the picks unchanged only if they were
            // ascending and distinct already.
            Assert.Equal(picks[..4].Distinct().Order(), picks[..4]);
            Assert.InRange(picks[0], 0, 5);
            Assert.InRange(picks[3], 0, 5);
        }

        Assert.Equal(99, picks[4]);

        var all = new int[5];
        _random.NextArray(5, 5, all);
        // Five picks out of five leave no choice, so all numbers must appear in order.
        Assert.Equal([0, 1, 2, 3, 4], all);
    }

    [Fact]
    public void Random_positions_are_in_the_ring_or_on_the_border()
    {
        for (var i = 0; i < 1000; i++)
        {
            // The limits are 0.01 wider than the ring because sine, cosine and length are rounded.
            Assert.InRange(_random.NextPosInRadius(1000000, 2000000).Magnitude(), 990000, 2010000);

            // The position passed in is the corner with the smallest coordinates, not the centre.
            var edge = _random.NextPosOnRectEdge(new(10, 20), 4, 2) - new Vector2d(10, 20);
            Assert.True(edge is { x: 0 or 4, y: >= 0 and <= 2 } or { y: 0 or 2, x: >= 0 and <= 4 }, edge.ToString());
        }
    }

    /// <summary>
    /// Lazy: the numbers are drawn when the result is enumerated, so enumerating it twice would
    /// advance the generator twice.
    /// </summary>
    private IEnumerable<long> Draw(int count) => Enumerable.Range(0, count).Select(_ => _random.NextRandom());
}
