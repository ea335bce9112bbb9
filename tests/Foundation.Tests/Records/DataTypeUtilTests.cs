/*
 * Checks the text form of single values, in which one leading letter names the type and the rest
 * is the value. The letters follow the order of the types from A for bool to O for string, and P
 * marks records. Parsing reports success as its result and passes the value by reference.
 */
namespace Skirmish.Foundation.Tests;

public class DataTypeUtilTests
{
    [Fact]
    public void Values_of_all_types_are_written_and_parsed()
    {
        // The order matters, because the index of a value gives its expected letter: -42 has index
        // 6 and is written with a G.
        object[] values =
        [
            true, (byte)200, (sbyte)-5, 'x', (short)-300, (ushort)60000, -42, 4000000000, long.MinValue, ulong.MaxValue,
            1.5f, -0.1, (nint)(-7), (nuint)7, "Any text, G42 too",
        ];

        for (var kind = 0; kind < values.Length; kind++)
        {
            object? parsed = null;
            var text = DataTypeUtil.ToStringWithTag(values[kind]);

            Assert.Equal('A' + kind, text![0]);
            Assert.True(DataTypeUtil.ToObjectWithTag(text, ref parsed));
            Assert.Equal(values[kind], parsed);
        }
    }

    /// <summary>
    /// The cases are a word for an int, 300 for a byte that ends at 255, two characters for a char,
    /// and letters after and before the known range.
    /// </summary>
    [Theory]
    [InlineData("Gmany")]
    [InlineData("B300")]
    [InlineData("Dxy")]
    [InlineData("Q1")]
    [InlineData("!1")]
    [InlineData("")]
    [InlineData(null)]
    public void An_invalid_text_does_not_change_the_value(string? text)
    {
        object? value = 5;
        Assert.False(DataTypeUtil.ToObjectWithTag(text, ref value));
        Assert.Equal(5, value);
    }

    [Fact]
    public void Records_are_written_but_cannot_be_parsed()
    {
        object? value = 5;
        var text = DataTypeUtil.ToStringWithTag(new Vector2d(1, 2));

        Assert.Equal("""P{"x":1,"y":2}""", text);
        Assert.False(DataTypeUtil.ToObjectWithTag(text, ref value));
        // Unlike the invalid texts above, a record replaces the value with null although parsing
        // fails.
        Assert.Null(value);
    }
}
