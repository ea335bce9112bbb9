/*
 * Checks the sizes and positions that layouts give to nodes. Templates are written as XML into a
 * temporary content folder, loaded, copied and run for some frames, because the results are read
 * only after a frame has arranged the nodes. Arrange turns them into short strings, so that a
 * whole layout can be compared at once.
 */
namespace Skirmish.Engine.Tests;

public class LayoutTests : ScreenTest
{
    private readonly ContentFolder _content = new();

    public override void Dispose()
    {
        _content.Dispose();
        base.Dispose();
    }

    /// <summary>Returns the positions of all nodes relative to the first one, as "left top width height".</summary>
    private string[] Arrange(string xml)
    {
        _content.Write(("templates/styles.xml", "<Styles/>"), ("templates/Box.xml", $"<Node>{xml}</Node>"));
        var page = AssetStore.Load<SceneNode>("Box")!.Copy();
        page.SetParent(Screen);
        Frames(1);
        // The template's outer node is only a wrapper; its first child is the container under
        // test.
        var box = page.Children[0];
        var (corner, height) = (box.Rectangle!.Rect.Min, box.Rectangle.Size.Y);
        return [.. box.Children.Where(child => child.ActiveSelf).Select(child =>
        {
            var rect = child.Rectangle!.Rect;
            var position = child.LocalPosition.AsVector2() + rect.Min - corner;
            // Y points up, whereas the expected strings count from the top. In a row 40 high, a
            // child 20 high whose lower edge is at 10 has its top at 40 - 10 - 20 = 10.
            var top = height - position.Y - rect.height;
            return FormattableString.Invariant($"{position.X:0.#} {top:0.#} {rect.width:0.#} {rect.height:0.#}");
        })];
    }

    /// <summary>
    /// In the first row, 200 less two gaps of 10 and the fixed 50 leaves 130, which is shared 1 to
    /// 2 as 43.3 and 86.7. In the column, the inactive node takes neither room nor a gap, so the
    /// last child starts at 10 + 30 + 5 = 45. The single grid column is 20 + 5 + 20 = 45 high and
    /// is centered at (100 - 45) / 2 = 27.5. With Shrink, the cells are halved so that all four fit
    /// into 40 by 10.
    /// </summary>
    [Theory]
    [InlineData("""<Row At="center middle 0 0 200 40" Gap="10"><Node Size="50 20"/><Node/><Node Size="2* *"/></Row>""",
        "0 0 50 20|60 0 43.3 40|113.3 0 86.7 40")]
    [InlineData("""<Row At="center middle 0 0 200 40" Gap="10" Align="Right"><Node Size="50 20"/><Node Size="30 40"/></Row>""",
        "110 10 50 20|170 0 30 40")]
    [InlineData(
        """<Column At="center middle 0 0 100 200" Gap="5" Pad="10"><Node Size="* 30"/>"""
            + """<Node Active="false"/><Node Size="40 30"/></Column>""",
        "10 10 80 30|10 45 40 30")]
    [InlineData("""<Grid At="center middle 0 0 100 100" Cell="40 20" Gap="5"><Node Times="3"/></Grid>""",
        "0 0 40 20|45 0 40 20|0 25 40 20")]
    [InlineData("""<Grid At="center middle 0 0 100 100" Cell="40 20" Gap="5" Columns="1" Align="Center"><Node Times="2"/></Grid>""",
        "30 27.5 40 20|30 52.5 40 20")]
    [InlineData("""<Grid At="center middle 0 0 40 10" Cell="20 20" Gap="0" Shrink="true"><Node Times="4"/></Grid>""",
        "0 0 10 10|10 0 10 10|20 0 10 10|30 0 10 10")]
    public void Rows_columns_and_grids_arrange_their_children(string xml, string expected) =>
        Assert.Equal(expected.Split('|'), Arrange(xml));

    [Fact]
    public void Columns_adapt_their_height_to_their_texts()
    {
        // The padding leaves 90 of the width. The second text starts at 5 + 12 + 4 = 21 and may
        // wrap into two or three lines of 12.
        var bounds = Arrange("""
            <Column At="left top 0 0 100 10" Fit="Height" Gap="4" Pad="5">
              <Text Font="10" Text="one line"/><Text Font="10" Text="quite a few words that need some lines"/>
            </Column>
            """);
        Assert.Equal("5 5 90 12", bounds[0]);
        Assert.Matches("^5 21 90 (24|36)$", bounds[1]);
        var column = Screen.GetBelow<Column>()!.SceneNode.Rectangle!;
        // 26 is the padding of 5 twice, the first line of 12 and the gap of 4. The height of 10 in
        // the template is overridden by Fit.
        Assert.Equal(new Vector2(100, 26 + float.Parse(bounds[1].Split(' ')[3])), column.Size);
    }

    /// <summary>
    /// The screen is never smaller than 960 by 540 and grows along the side where the window has
    /// room to spare: 1000 by 1000 is limited by its width, which becomes 960, so the height
    /// becomes 960 too. An empty window gives the same result as a square one.
    /// </summary>
    [Theory]
    [InlineData(960, 540, 960, 540)]
    [InlineData(1920, 1080, 960, 540)]
    [InlineData(1000, 1000, 960, 960)]
    [InlineData(2000, 540, 2000, 540)]
    [InlineData(0, 0, 960, 960)]
    public void Screens_keep_their_proportions_in_a_window_of_any_shape(int width, int height, float screenWidth, float screenHeight)
    {
        Display.Size = new(width, height);
        Frames(1);
        Assert.Equal(new Vector2(screenWidth, screenHeight), Vector2.Round(Screen.Rectangle!.Size));
    }

    [Fact]
    public void A_whole_screen_can_slide_in()
    {
        _content.Write(
            ("templates/styles.xml", "<Styles/>"),
            ("templates/Menu.xml", """<Screen Class="Image"><Clip Name="open" Move="from left" Time="1"/></Screen>"""));
        var menu = AssetStore.Load<SceneNode>("Menu")!.Copy();
        menu.Get<ClipPlayer>()!.Play("open");
        // After 15 frames the clip of one second must be under way, neither at its start nor at
        // its end; 35 frames outlast it.
        Frames(15);
        Assert.InRange(menu.LocalPosition.X, -959, -1);
        Frames(20);
        Assert.Equal(0, menu.LocalPosition.X);
    }
}
