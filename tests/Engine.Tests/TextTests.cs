/*
 * Checks how text is measured, broken into lines, shortened and searched by position. Most tests
 * compare the layout with widths that TextLayout.Measure reports for simpler texts, so few of them
 * depend on the metrics of the font. Arranged lays out a text in a box with the shared style,
 * where a height of 0 sets no limit.
 */
namespace Skirmish.Engine.Tests;

public class TextTests
{
    private static readonly TextStyle Style = new(20, Wrap: true);

    [Theory]
    [InlineData("one two three", 80, "one two |three")]
    [InlineData("unbreakable", 66, "unbre|akable")]
    [InlineData("汉字之间，可以换行。", 81, "汉字之|间，可以|换行。")]
    [InlineData("名字（括号）后", 61, "名字|（括|号）后")]
    [InlineData("a\n\nb\n", 80, "a\n|\n|b\n|")]
    [InlineData("", 80, "")]
    public void Lines_are_broken_at_valid_positions(string text, float width, string lines)
    {
        var layout = new TextLayout();
        layout.Arrange(text, Style, new(width, 0));

        // Each line reaches to the start of the next, so spaces and line feeds belong to the line
        // they end. A final line feed opens one more, empty line, seen as the trailing bar in the
        // expected text.
        var starts = layout.Lines.Select(line => line.First).Append(text.Length).ToArray();
        Assert.Equal(lines, string.Join('|', starts.Zip(starts.Skip(1), (from, to) => text[from..to])));
    }

    [Fact]
    public void The_width_of_a_line_scales_with_its_size()
    {
        const string text = "AVAToży, 汉字 ff";
        // The bar keeps a space from standing at the end, and its own width is subtracted again.
        // The sum matches the whole text only if neighbors such as AV or ff don't change each
        // other's width.
        var sum = text.Sum(c => TextLayout.Measure(c.ToString() + "|", Style).X - TextLayout.Measure("|", Style).X);

        Assert.Equal(sum, TextLayout.Measure(text, Style).X, 0.01);
        Assert.Equal(sum * 3, TextLayout.Measure(text, Style with { Size = 60 }).X, 0.01);
        // A box exactly as wide as the text must not cause a break through rounding.
        Assert.Single(Arranged(text, new(TextLayout.Measure(text, Style).X, 0)).Lines);
    }

    [Theory]
    [InlineData("<b>x</b>", "x")]
    [InlineData("<color=#FF0000><size=20>x</size></color>", "x")]
    [InlineData("<color=#F00>x</color>", "<color=#F00>x</color>")]
    [InlineData("1 < 2 </b> <i>", "1 < 2 </b> <i>")]
    [InlineData("<i>a<b></i>", "a<b>")]
    public void Markup_without_a_closing_tag_is_shown_literally(string text, string shown)
    {
        // Bold text takes as much room as plain text, and size 20 equals that of the style, so
        // removing valid tags leaves the width unchanged.
        Assert.Equal(TextLayout.Measure(shown, Style with { Markup = false }).X, TextLayout.Measure(text, Style).X, 0.01);
        Assert.Equal(shown, Markup.Strip(text));
    }

    [Fact]
    public void Texts_of_players_are_shown_literally()
    {
        const string name = "<size=90>boss</size>";
        Assert.Equal(TextLayout.Measure(name, Style with { Markup = false }), TextLayout.Measure(Markup.Literal(name), Style));
    }

    /// <summary>
    /// The position of a character is the edge where reading it begins: the right one for Hebrew,
    /// the left one for Latin letters and digits. In the first case the Hebrew word starts at the
    /// far right, behind "Pip 12 ", so the whole line lies to its left.
    /// </summary>
    [Theory]
    [InlineData("Pip שלום 12", 4, "Pip 12 שלום")]
    [InlineData("Pip שלום 12", 9, "Pip ")]
    [InlineData("שלום, Pip!", 6, "!")]
    [InlineData("שלום 12.50", 5, "")]
    [InlineData("(שלום)", 0, "(שלום)")]
    public void Hebrew_is_written_from_right_to_left_except_embedded_text(string text, int index, string textOnTheLeft) => Assert.Equal(
        TextLayout.Measure(textOnTheLeft + "|", Style).X - TextLayout.Measure("|", Style).X,
        Arranged(text, new(900, 0)).PositionOf(index).X, 0.01);

    [Fact]
    public void Long_names_are_shortened_to_one_line()
    {
        var box = new Vector2(100, 30);
        var shortened = TextLayout.Shorten("A very long name of a player", Style, box);

        Assert.EndsWith("…", shortened);
        // The lower bound makes sure that no more is cut off than necessary.
        Assert.InRange(TextLayout.Measure(shortened, Style).X, 80, 100);
        Assert.Equal("Short", TextLayout.Shorten("Short", Style, box));
    }

    [Theory]
    [InlineData("Maximilian Featherstonehaugh", 30, 1)]
    [InlineData("one two three four five six seven eight nine ten", 54, 2)]
    public void Truncated_texts_end_with_an_ellipsis(string text, float height, int lines)
    {
        var (layout, box) = (new TextLayout(), new Vector2(100, height));
        layout.Arrange(text, Style with { Cut = true }, box);

        Assert.Equal(lines, layout.Lines.Count);
        Assert.InRange(layout.Width, 60, 100.01);
        // Visible counts the characters kept before the ellipsis, and Shorten must cut at the same
        // place.
        Assert.Equal(TextLayout.Shorten(text, Style, box), text[..layout.Visible] + "…");
    }

    [Fact]
    public void Characters_can_be_found_by_position()
    {
        var layout = Arranged("first\nsecond 行", new(200, 0));
        // Index 14 is the end of the text, behind the last character. The small offset puts the
        // point inside the line instead of on a boundary.
        for (var i = 0; i <= 14; i++)
            Assert.Equal(i, layout.IndexAt(layout.PositionOf(i) + new Vector2(1, 5)));
    }

    private static TextLayout Arranged(string text, Vector2 box)
    {
        var layout = new TextLayout();
        layout.Arrange(text, Style, box);
        return layout;
    }
}
