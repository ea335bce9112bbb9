/*
 * Checks how XML templates become scene nodes with components. The constructor writes a page, a
 * widget and a style file, and the tests load a template, copy it and inspect the fields of Table
 * and Card. Those fields are filled from attributes and from the names of nested elements, and
 * handlers are found by method name. Each copy has its own state.
 */
namespace Skirmish.Engine.Tests;

public sealed class Card : Component
{
    public SceneNode Face;
    public Rectangle[] Corners = [];
    public SceneNode Outside;
    public Handlers<int> Tapped = new();
    public int Number;
    public Color Tint;
    public List<string> Lines = [];
    public int Taps;

    /// <summary>
    /// Bound by name from the template. It receives the raised value, whereas OnTapTwice takes no
    /// argument and ignores it.
    /// </summary>
    private void OnTap(int count) => Taps += count;
    private void OnTapTwice() => Taps += 2;
}

public sealed class Table : Component
{
    public Card[] Cards = [];
    public SceneNode Back;
    public Card Best;
    public int Touched;

    /// <summary>
    /// The template binds this as Touch(5), so it gets 5 whatever value is raised.
    /// </summary>
    private void Touch(int by) => Touched += by;
}

public class TemplateTests : SceneTest
{
    private readonly ContentFolder _content = new();

    public TemplateTests() => _content.Write(
        ("templates/Table.xml", """
            <Page Class="Table" At="fill">
              <Card Name="Cards" Times="2" Number="7" Tapped="OnTap Touch(5)"/>
              <Card Name="Best" Tint="#FF000080" Lines="one two|three" Outside="Back" Tapped="OnTapTwice">
                <Node Name="Face" At="left top 10 20 30 40"/>
              </Card>
              <Node Name="Back" At="fill 1 2 3 4" Active="false"/>
            </Page>
            """),
        ("templates/Widgets/Card.xml", """
            <Widget Class="Card" Number="3" Outside="Back">
              <Node Name="Face"><Node Name="Corners" Times="4" At="right bottom 1 1 2 2"/></Node>
            </Widget>
            """),
        ("templates/styles.xml", "<Styles/>"));

    public override void Dispose()
    {
        _content.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Names_bind_to_the_closest_class_that_has_such_a_field()
    {
        var table = AssetStore.Load<SceneNode>("Table")!.Copy().Get<Table>()!;

        Assert.Equal(2, table.Cards.Length);
        var card = table.Cards[1];
        Assert.Equal("Face", card.Face.ObjectName);
        Assert.Equal(4, card.Corners.Length);
        // The widget names Back without containing such a node. The name is resolved in the
        // surrounding table.
        Assert.Same(table.Back, card.Outside);
        // The attribute on the page's element wins over the 3 in the widget's file.
        Assert.Equal(7, card.Number);
        Assert.False(table.Back.ActiveSelf);

        // Colors are written as red, green, blue and alpha, so the last pair 80 is 128 of 255.
        Assert.Equal(new Color(1, 0, 0, 128 / 255f), table.Best.Tint);
        // Entries of a list are separated by a bar, so the space stays within the first entry.
        Assert.Equal(["one two", "three"], table.Best.Lines);
        // Best has content of its own in the page, and the 3 from the widget's file isn't applied
        // to it.
        Assert.Equal(0, table.Best.Number);
    }

    [Fact]
    public void Handlers_are_bound_by_name_in_every_copy()
    {
        var template = AssetStore.Load<SceneNode>("Table")!;
        var (table, other) = (template.Copy().Get<Table>()!, template.Copy().Get<Table>()!);
        var seen = -1;
        table.Cards[0].Tapped.Add(() => seen = table.Touched);
        table.Cards[0].Tapped.Raise(3);
        table.Best.Tapped.Raise(3);

        // Raise(3) gives 3 to OnTap and the fixed 5 to Touch. The added handler sees 5, so it ran
        // after the bound ones.
        Assert.Equal((3, 5, 5, 2), (table.Cards[0].Taps, table.Touched, seen, table.Best.Taps));
        Assert.Equal((0, 0), (other.Cards[0].Taps, other.Touched));

        // Clear removes handlers added by code but keeps those of the template: Taps still rises
        // from 3 to 4, while seen stays at 5.
        table.Cards[0].Tapped.Clear();
        table.Cards[0].Tapped.Raise(1);
        Assert.Equal((4, 5), (table.Cards[0].Taps, seen));
    }

    [Theory]
    [InlineData("left top 10 20 30 40", 10, 140, 30, 40)]
    [InlineData("right bottom 10 20 30 40", 160, 20, 30, 40)]
    [InlineData("center middle 10 20 30 40", 95, 100, 30, 40)]
    [InlineData("fill bottom 10 20 30 40", 10, 20, 160, 40)]
    [InlineData("left fill 10 20 30 40", 10, 40, 30, 140)]
    [InlineData("fill", 0, 0, 200, 200)]
    [InlineData("fill 5", 5, 5, 190, 190)]
    [InlineData("fill 1 2 3 4", 1, 4, 196, 194)]
    public void Positions_consist_of_an_edge_an_offset_and_a_size_or_margins(string at, float x, float y, float width, float height)
    {
        // Margins are left, top, right and bottom. For "fill 1 2 3 4" in 200 by 200, x is 1, y is
        // 4, the width is 200 - 1 - 3 = 196 and the height 200 - 2 - 4 = 194.
        _content.Write(("templates/Place.xml", $"""<Page Class="Table"><Node At="{at}"/></Page>"""));
        var page = AssetStore.Load<SceneNode>("Place")!.Copy();
        page.GetOrAdd<Rectangle>().SizeDelta = new(200);

        Span<Vector3> corners = stackalloc Vector3[4];
        page.Children[0].Rectangle!.GetWorldCorners(corners);
        // The expected values count from the page's lower left corner, but the page is centered on
        // the origin, hence the 100. For "left top 10 20 30 40", y is 200 - 20 - 40 = 140.
        Assert.Equal(new Vector3(x - 100, y - 100, 0), corners[0]);
        Assert.Equal(new Vector3(x + width - 100, y + height - 100, 0), corners[2]);
    }
}
