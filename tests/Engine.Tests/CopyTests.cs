namespace Skirmish.Engine.Tests;

public class CopyTests : SceneTest
{
    [TemplatePart]
    private sealed class Page
    {
        public string Title = "";
        public List<SceneNode> Nodes = [];
    }

    private sealed class Album : Component
    {
        public SceneNode Inside;
        public Component Outside;
        public Page[] Pages = [];
        public int[] Numbers = [];
        public string Caption { get; set; } = "none";
        public Action? Listener;
        [Stored] private int _kept;
        private int _own;

        public (int, int) Hidden
        {
            get => (_kept, _own);
            set => (_kept, _own) = value;
        }
    }

    [Fact]
    public void Copies_refer_to_their_own_nodes_and_only_template_fields_are_copied()
    {
        var outside = new SceneNode("outside").Add<Witness>();
        var root = new SceneNode("album") { LocalPosition = new(1, 2, 3), Layer = 5 };
        var child = new SceneNode("child", root);
        child.SetActive(false);
        var album = root.Add<Album>();
        album.Inside = child;
        album.Outside = outside;
        album.Pages = [new() { Title = "one", Nodes = [child, outside.SceneNode] }];
        album.Numbers = [1, 2];
        album.Caption = "holiday";
        album.Listener = () => { };
        album.Hidden = (7, 8);

        var copy = root.Copy();
        var twin = copy.Get<Album>()!;
        album.Pages[0].Title = "changed";
        album.Numbers[0] = 9;

        Assert.Equal(("album(Clone)", 5, new Vector3(1, 2, 3)), (copy.ObjectName, copy.Layer, copy.Position));
        Assert.False(copy.Children[0].ActiveSelf);
        Assert.Same(copy.Children[0], twin.Inside);
        Assert.Same(outside, twin.Outside);
        Assert.Equal("one", twin.Pages[0].Title);
        Assert.Equal([copy.Children[0], outside.SceneNode], twin.Pages[0].Nodes);
        Assert.Equal([1, 2], twin.Numbers);
        Assert.Equal("holiday", twin.Caption);
        Assert.Equal((7, 0), twin.Hidden);
        Assert.Null(twin.Listener);
    }

    [Fact]
    public void Active_copies_are_initialized_before_they_are_attached()
    {
        var template = SceneNode.Template("t");
        template.Add<Witness>();
        new SceneNode("child", template).Add<Witness>();
        Assert.Empty(Heard);

        var copy = template.Copy(new Vector3(4, 0, 0));
        Assert.Equal(["t(Clone) create", "child create", "t(Clone) enable", "child enable"], Heard);
        Assert.Equal((null, new Vector3(4, 0, 0)), (copy.Parent, copy.Position));
    }
}
