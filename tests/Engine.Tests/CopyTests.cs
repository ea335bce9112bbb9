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
        [Stored] private int _stored;
        private int _notStored;

        public (int, int) Hidden
        {
            get => (_stored, _notStored);
            set => (_stored, _notStored) = value;
        }
    }

    [Fact]
    public void Copies_refer_to_their_own_nodes_and_only_template_fields_are_copied()
    {
        var outside = new SceneNode("outside").Add<CallbackRecorder>();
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
        var albumCopy = copy.Get<Album>()!;
        album.Pages[0].Title = "changed";
        album.Numbers[0] = 9;

        Assert.Equal(("album(Clone)", 5, new Vector3(1, 2, 3)), (copy.ObjectName, copy.Layer, copy.Position));
        Assert.False(copy.Children[0].ActiveSelf);
        Assert.Same(copy.Children[0], albumCopy.Inside);
        Assert.Same(outside, albumCopy.Outside);
        Assert.Equal("one", albumCopy.Pages[0].Title);
        Assert.Equal([copy.Children[0], outside.SceneNode], albumCopy.Pages[0].Nodes);
        Assert.Equal([1, 2], albumCopy.Numbers);
        Assert.Equal("holiday", albumCopy.Caption);
        Assert.Equal((7, 0), albumCopy.Hidden);
        Assert.Null(albumCopy.Listener);
    }

    [Fact]
    public void Active_copies_are_initialized_before_they_are_attached()
    {
        var template = SceneNode.Template("t");
        template.Add<CallbackRecorder>();
        new SceneNode("child", template).Add<CallbackRecorder>();
        Assert.Empty(Callbacks);

        var copy = template.Copy(new Vector3(4, 0, 0));
        Assert.Equal(["t(Clone) create", "child create", "t(Clone) enable", "child enable"], Callbacks);
        Assert.Equal((null, new Vector3(4, 0, 0)), (copy.Parent, copy.Position));
    }
}
