namespace Skirmish.Foundation.Tests;

public sealed class UtilityTests
{
    [Theory]
    [InlineData("2018-07-01 12:30:00", true)]
    [InlineData("2018-7-1 12:30:0", true)]
    [InlineData("2018-07-01  12:30:00", false)]
    [InlineData("2018-13-01 00:00:00", false)]
    [InlineData("2018-07-01", false)]
    [InlineData("", false)]
    public void Invalid_dates_return_the_current_time(string text, bool isValid)
    {
        var time = Utility.ToDate(text);

        if (isValid)
            Assert.Equal(new DateTime(2018, 7, 1, 12, 30, 0), time);
        else
            Assert.InRange(DateTime.Now - time, TimeSpan.Zero, TimeSpan.FromMinutes(1));
    }

    [Theory]
    [InlineData(1994, "MCMXCIV")]
    [InlineData(4000, "MMMM")]
    [InlineData(0, "")]
    [InlineData(-3, "")]
    public void Numbers_are_converted_to_Roman_numerals(int number, string text) => Assert.Equal(text, Utility.ToRoman(number));

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(100, 0, 100)]
    [InlineData(101, 1, 1)]
    [InlineData(200, 1, 100)]
    [InlineData(250, 2, 50)]
    public void Levels_above_100_have_a_grade(int level, uint grade, uint levelInGrade) =>
        Assert.Equal((grade, levelInGrade), Utility.GetDengJieLv(level));

    [Fact]
    public void Numbers_and_values_are_converted_to_text()
    {
        Assert.Same(Utility.ToCachedString(-1), Utility.ToCachedString(-1L));
        Assert.Equal("4294967295", Utility.ToCachedString(uint.MaxValue));
        Assert.Equal(("abc…", "abcdef"), (Utility.GetShortString("abcdef", 4), Utility.GetShortString("abcdef", 6)));
        Assert.Equal((12, 0, 0), (Utility.ToDays(" 12 "), Utility.ToDays("-5"), Utility.ToDays("abc")));
        Assert.Equal("""{"a":1,"b":"x","c":true}""", Utility.KeyValueToJson("a", 1, "b", 'x', "c", true, "left over"));
    }

    [Fact]
    public void Colors_are_converted_to_numbers_and_other_color_spaces()
    {
        Assert.Equal(0xFF7F00u, Utility.ToUint24(new Color(1, 0.5f, 0)));
        Assert.Equal(0xFF7F0000u, Utility.ToUint32(new Color(2, 0.5f, -1, 0)));

        var yiq = Utility.Rgb2Yiq(new Color(0.2f, 0.4f, 0.6f, 0.5f));
        var rgb = Utility.Yiq2Rgb(yiq);
        Assert.Equal((0.2, 0.4, 0.6, 0.5), (Math.Round(rgb.r, 2), Math.Round(rgb.g, 2), Math.Round(rgb.b, 2), Math.Round(rgb.a, 2)));
    }

    [Fact]
    public void A_copied_record_shares_no_objects_with_the_original()
    {
        IntRange[] ranges = [new() { Min = 1, Max = 2 }];

        var copy = Utility.JsonCopy(ranges);

        Assert.NotSame(ranges, copy);
        Assert.Equal((1, 2), (copy[0].Min, copy[0].Max));
        Assert.Null(Utility.JsonCopy<IntRange[]>(null));
        Assert.Empty(Utility.JsonCopy<IntRange[]>([]));
    }

    [Fact]
    public void Predicates_are_called_until_the_result_is_known()
    {
        var callCount = 0;
        Predicate<int> isEven = number => ++callCount > 0 && number % 2 == 0;
        var both = isEven + (number => ++callCount > 0 && number > 2);

        Assert.Equal((true, false), (Utility.CheckAll(null, 1), Utility.CheckAny(null, 1)));
        Assert.Equal((false, 1), (Utility.CheckAll(both, 3), callCount));
        Assert.Equal((true, 3), (Utility.CheckAny(both, 5), callCount));
    }
}
