namespace Skirmish.Engine.Tests;

[ResourceConfig("Shop")]
public sealed class Shop : PrefabInstance<Shop>
{
    public Label TxtGold;
    public Image[] ImgGoods = [];
    public ClipPlayer Ani;
    public Basket Basket;
    [Optional] public SceneNode Extra;
    [Stored] private Canvas[] _canvasList = [];
    [Stored] private bool _isPopup;
    public int Bought;

    public (int, bool) Menu => (_canvasList.Length, _isPopup);

    [Control] private void OnBuy() => Bought++;
    [Control] private void OnSell() => Bought--;
    public void Look([TypeSelector(typeof(Component))] string part) => Assert.Equal(nameof(Basket), part);
}

public sealed class Basket : Component
{
    public Label TxtCount;
    [Control] private void OnEmpty() { }
}

public class ScreenTemplateTests : SceneTest
{
    private readonly ContentFolder _content = new();

    public override void Dispose()
    {
        _content.Dispose();
        base.Dispose();
    }

    private Shop Open(string? file = null, string styles = "<Styles/>")
    {
        _content.Write(("templates/styles.xml", styles));
        if (file != null)
            _content.Write(("templates/Shop.xml", file));
        return AssetStore.Load<SceneNode>("Shop")!.Copy().Get<Shop>()!;
    }

    private static void Click(SceneNode root, string caption)
    {
        var label = root.GetAllBelow<Label>().Single(label => label.Text == caption);
        label.SceneNode.GetAbove<Button>()!.Click.Raise(new(0));
    }

    [Fact]
    public void Attributes_can_be_in_any_order()
    {
        var shop = Open("""<Screen Class="Shop"><Image Keys="Return" Click="OnBuy"/></Screen>""");
        shop.SceneNode.GetAllBelow<Button>().Single(button => button.Keys is [Key.Return]).Click.Raise(new(0));
        Assert.Equal(1, shop.Bought);
    }

    [Fact]
    public void Classes_without_a_template_get_all_fields_automatically()
    {
        var shop = Open();
        Assert.Equal("TxtGold", shop.TxtGold.Text);
        Assert.Equal(3, shop.ImgGoods.Length);
        Assert.Same(shop.SceneNode, shop.Ani.SceneNode);
        Assert.Equal("TxtCount", shop.Basket.TxtCount.Text);
        Assert.False(shop.Extra);
        Assert.Equal((1, false), shop.Menu);

        Click(shop.SceneNode, "OnBuy");
        Click(shop.SceneNode, "OnBuy");
        Click(shop.SceneNode, "OnSell");
        Assert.Equal(1, shop.Bought);
    }

    [Fact]
    public void Lists_of_fields_have_the_length_of_their_content()
    {
        var shop = Open("""
            <Screen Class="Shop">
              <Scroll At="center middle 0 0 200 100">
                <Column Gap="0">
                  <Input Size="200 80" Times="3" EndEdit="OnBuy"><Text Text="Your name"/></Input>
                </Column>
              </Scroll>
            </Screen>
            """);
        var list = shop.SceneNode.GetBelow<ScrollView>()!;
        Frames(2);
        list.Share = default;
        Frames(1);
        Assert.Equal(new(0, 140), list.Offset);

        var field = list.SceneNode.GetBelow<InputField>()!;
        Focus.Set(field.SceneNode);
        Keyboard.Type("Tim");
        Focus.Set(null);
        Assert.Equal(("Tim", 1), (field.Text, shop.Bought));
        Assert.False(field.SceneNode.GetBelow<Label>(inactive: true)!.SceneNode.Active);
    }

    [Fact]
    public void Only_missing_elements_are_added()
    {
        var shop = Open("""
            <Popup Class="Shop" Order="7">
              <Text Name="TxtGold" Text="12"/>
              <Button Text="Buy!" Click="OnBuy"/>
              <Basket Name="Basket"><Text Name="TxtCount"/><Button Click="OnEmpty"/></Basket>
              <Canvas Order="9"/>
            </Popup>
            """);
        Assert.Equal((2, true), shop.Menu);
        Assert.Equal(7, shop.SceneNode.Get<Canvas>()!.Order);
        Assert.Equal(["12", "Buy!", "ImgGoods", "ImgGoods", "ImgGoods", "OnSell"], shop.SceneNode.GetAllBelow<Label>()
            .Select(label => label.Text).Where(text => text != "").Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Attributes_of_an_element_override_its_style()
    {
        var shop = Open(
            """<Screen Class="Shop"><Text Name="TxtGold" Style="small red" Font="9"/><Text Name="Other" Style="small"/></Screen>""",
            """<Styles><Text Font="20" Text="-"/><small Font="12"/><red Text="red"/></Styles>""");
        var other = shop.SceneNode.Child("Other")!.Get<Label>()!;
        Assert.Equal((9f, "red", 12f, "-"), (shop.TxtGold.Font, shop.TxtGold.Text, other.Font, other.Text));
    }

    [Fact]
    public void Captions_follow_the_language()
    {
        Texts.Fill("English", new Dictionary<string, string> { ["Gold"] = "Gold: {0}" });
        var shop = Open("""<Screen Class="Shop"><Text Name="TxtGold" Text="@Gold"/><Text Name="Plain" Text="@@home"/></Screen>""");
        shop.TxtGold.SceneNode.Get<UILocalization>()!.SetParams(5);
        Frames(1);
        Assert.Equal("Gold: 5", shop.TxtGold.Text);
        Assert.Equal("@home", shop.SceneNode.Child("Plain")!.Get<Label>()!.Text);
        Texts.Fill("Japanese", new Dictionary<string, string> { ["Gold"] = "金 {0}" });
        Assert.Equal("金 5", shop.TxtGold.Text);
    }

    [Fact]
    public void Nodes_of_other_languages_are_hidden()
    {
        Texts.Fill("Chinese", new Dictionary<string, string>());
        var shop = Open("""
            <Screen Class="Shop">
              <Add Class="UINodeLocalization">
                <LanguageNodes Language="Chinese" Nodes="A C"/><LanguageNodes Language="Japanese" Nodes="B C"/>
              </Add>
              <Node Name="A"/><Node Name="B"/><Node Name="C"/>
            </Screen>
            """);
        string Shown() => string.Concat(shop.SceneNode.Children.Where(node => node.ActiveSelf).Select(node => node.ObjectName))[..2];
        Assert.Equal("AC", Shown());
        Texts.Fill("Japanese", new Dictionary<string, string>());
        Assert.Equal("BC", Shown());
    }

    [Fact]
    public void Errors_in_a_template_are_logged_and_the_rest_is_created()
    {
        var shop = Open("""
            <Screen Class="Shop">
              <Text Name="TxtGold" Font="big" Colour="red"/>
              <Frobnicator/>
              <Button Click="OnSteal"/>
              <Button Click="Look(Basket)"/><Button Click="Look(Casket)"/>
              <Node At="up"/>
            </Screen>
            """);

        Assert.Equal(
        [
            "Shop.xml(2): 'big' is no Single",
            "Shop.xml(2): no component here has a field Colour", "Shop.xml(3): there is no component Frobnicator",
            "Shop.xml(4): no enclosing class has a matching method OnSteal", "Shop.xml(5): there is no part Casket",
            "Shop.xml(6): 'up' is not a position",
        ], Troubles.Take().Select(trouble => trouble.Text));
        Assert.True(shop.TxtGold);

        _content.Write(("templates/Broken.xml", "<Screen"));
        Assert.Null(AssetStore.Load<SceneNode>("Broken"));
        Assert.Single(Troubles.Take());
    }

    [Fact]
    public void The_check_reports_errors_and_counts_elements_without_a_layout()
    {
        _content.Write(("templates/Shop.xml", """
            <Screen Class="Shop">
              <Text Name="TxtGold"/><Image Name="ImgGoods"/><Text Name="TxtGlod"/>
              <Basket Name="Basket" At="right top -20 0 100 50"/>
            </Screen>
            """));
        var report = TemplateCheck.All().Single(report => report.Key == "Shop");
        Assert.Equal(
            ["Shop.xml(2): no enclosing class has a field TxtGlod", "Shop.xml: Shop/Basket lies outside the screen"], report.Problems);
        Assert.Equal(4, report.LeftOut);
    }

    [Fact]
    public void The_generated_template_of_a_class_is_complete()
    {
        var printed = TemplateCheck.Skeleton("Shop")!;
        Assert.DoesNotContain("<Canvas", printed);
        _content.Write(("templates/Shop.xml", printed));
        var report = TemplateCheck.All().Single(report => report.Key == "Shop");
        Assert.Empty(report.Problems);
        Assert.Equal(2, report.LeftOut);
        Assert.Null(TemplateCheck.Skeleton("Nothing"));
    }
}
