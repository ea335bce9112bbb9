/*
 * Checks arithmetic on type parameters: built-in numbers wrap, other types use their own
 * operators, and types without the operator throw.
 */
namespace Skirmish.Foundation.Tests;

public class GenericOperatorsTests
{
    [Fact]
    public void Built_in_numbers_wrap_on_overflow()
    {
        // 300 does not fit into a byte and wraps to 300 - 256 = 44.
        Assert.Equal(44, GenericOperators.Add<byte>(200, 100));
        Assert.Equal(127, GenericOperators.Dec<sbyte>(-128));
        Assert.Equal(ulong.MaxValue, GenericOperators.Sub<ulong>(0, 1));
        Assert.Equal('b', GenericOperators.Inc('a'));

        var number = int.MaxValue;
        // The ref overload both stores the new value and returns it.
        Assert.Equal(int.MinValue, GenericOperators.Inc(ref number));
        Assert.Equal(int.MinValue, number);
    }

    [Fact]
    public void Other_types_use_their_own_operators_or_throw()
    {
        Assert.Equal(new(1, 2), GenericOperators.Add(new Vector2d(1, 0), new Vector2d(0, 2)));

        var text = "a";
        Assert.Throws<NotSupportedException>(() => GenericOperators.Sub(ref text, "b"));
        // The exception must come before the ref argument is written.
        Assert.Equal("a", text);
    }
}
