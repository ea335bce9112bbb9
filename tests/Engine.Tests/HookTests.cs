namespace Skirmish.Engine.Tests;

public class HookTests : SceneTest
{
    /// <summary>An inactive root with the children a and b, and c as a child of a.</summary>
    private static Dictionary<string, CallbackRecorder> Tree()
    {
        var nodes = new Dictionary<string, CallbackRecorder>();
        Add("root", null).SetActive(false);
        Add("a", nodes["root"].SceneNode);
        Add("c", nodes["a"].SceneNode);
        Add("b", nodes["root"].SceneNode);
        Callbacks.Clear();
        return nodes;

        SceneNode Add(string name, SceneNode? parent)
        {
            var node = new SceneNode(name, parent);
            if (!parent)
                node.SetActive(false);
            nodes[name] = node.Add<CallbackRecorder>();
            return node;
        }
    }

    private static void Expect(string expected) => Assert.Equal(expected, string.Join(", ", Callbacks));

    [Fact]
    public void A_tree_is_created_from_the_root_before_anything_is_enabled()
    {
        var tree = Tree();
        tree["root"].SceneNode.SetActive(true);
        Expect("root create, a create, c create, b create, root enable, a enable, c enable, b enable");
    }

    [Fact]
    public void Hidden_children_are_created_when_they_are_first_shown()
    {
        var tree = Tree();
        tree["a"].SceneNode.SetActive(false);
        tree["root"].SceneNode.SetActive(true);
        tree["a"].SceneNode.SetActive(true);
        tree["a"].SceneNode.SetActive(false);
        tree["a"].SceneNode.SetActive(true);
        Expect("root create, b create, root enable, b enable, a create, c create, a enable, c enable, "
            + "a disable, c disable, a enable, c enable");
    }

    [Fact]
    public void Parents_can_hide_show_and_destroy_children_during_their_creation()
    {
        var tree = Tree();
        tree["c"].SceneNode.SetActive(false);
        tree["root"].When["create"] = () =>
        {
            tree["c"].SceneNode.SetActive(true);
            EngineObject.DestroyNow(tree["b"].SceneNode);
        };
        tree["root"].When["enable"] = () => tree["a"].SceneNode.SetActive(false);
        tree["root"].SceneNode.SetActive(true);
        Expect("root create, a create, c create, root enable");
        Assert.True(tree["b"] == null);
    }

    [Fact]
    public void A_node_destroyed_in_its_own_callback_destroys_its_tree()
    {
        var tree = Tree();
        tree["a"].When["enable"] = () => EngineObject.DestroyNow(tree["a"].SceneNode);
        tree["root"].SceneNode.SetActive(true);
        Expect("root create, a create, c create, b create, root enable, a enable, a disable, a destroy, c destroy, b enable");
    }

    [Fact]
    public void Everything_new_starts_before_its_first_update_and_late_updates_follow_all_updates()
    {
        var tree = Tree();
        EngineObject.DestroyNow(tree["a"].SceneNode);
        tree["root"].SceneNode.SetActive(true);
        tree["root"].When["update"] = () =>
        {
            tree["root"].When.Clear();
            new SceneNode("new").Add<CallbackRecorder>();
        };
        Callbacks.Clear();
        Frames(1);
        Expect("root start, b start, root update, new create, new enable, b update, new start, root late, b late, new late");
    }

    [Fact]
    public void Templates_are_never_initialized()
    {
        var template = SceneNode.Template("t");
        template.Add<CallbackRecorder>();
        new SceneNode("child", template).Add<CallbackRecorder>();
        Frames(1);
        EngineObject.DestroyNow(template);
        Expect("");
    }

    [Fact]
    public void An_exception_in_a_callback_does_not_affect_others()
    {
        var tree = Tree();
        tree["root"].When["create"] = () => throw new InvalidOperationException("on purpose");
        tree["root"].SceneNode.SetActive(true);
        Assert.Contains("b enable", Callbacks);
        Assert.Single(Troubles.Take());
    }

    [Fact]
    public void A_tree_can_be_shown_again_while_it_is_being_hidden()
    {
        var tree = Tree();
        var root = tree["root"].SceneNode;
        root.SetActive(true);
        tree["a"].When["disable"] = () =>
        {
            tree["a"].When.Clear();
            root.SetActive(true);
        };
        Callbacks.Clear();
        root.SetActive(false);
        Expect("root disable, a disable, root enable, a enable");
        Frames(1);
        Assert.All(tree.Values, recorder => Assert.Contains($"{recorder.ObjectName} update", Callbacks));
    }

    [Fact]
    public void Nodes_are_destroyed_at_the_end_of_the_frame_or_immediately()
    {
        var tree = Tree();
        tree["root"].SceneNode.SetActive(true);
        tree["a"].When["update"] = () => EngineObject.Destroy(tree["a"].SceneNode);
        tree["a"].When["destroy"] = () => tree["a"].StartRoutine(Array.Empty<int>().GetEnumerator());
        Callbacks.Clear();
        Frames(1);
        Assert.EndsWith("c late, b late, a disable, c disable, a destroy, c destroy", string.Join(", ", Callbacks));
        Assert.True(tree["c"] == null && tree["b"]);
        EngineObject.DestroyNow(tree["b"]);
        Assert.True(tree["b"] == null && tree["root"].SceneNode.Children.Single() == SceneNode.Find("b"));
    }

    private sealed class Recycler : Late;

    [LateUpdate(LateGroup.Connectors)]
    private sealed class Connector : Late;

    [LateUpdate(LateGroup.World)]
    private sealed class World : Late;

    private abstract class Late : Component
    {
        protected override void OnLateUpdate() => Callbacks.Add(GetType().Name);
        protected override void OnPause(bool paused) => Callbacks.Add(paused ? "pause" : "resume");
        protected override void OnQuit() => Callbacks.Add("quit");
    }

    [Fact]
    public void Late_updates_run_by_group()
    {
        var node = new SceneNode();
        node.Add<Recycler>();
        node.Add<World>();
        node.Add<Connector>();
        Frames(1);
        Expect("Connector, World, Recycler");
    }

    [Fact]
    public void Components_are_notified_of_pause_and_quit()
    {
        new SceneNode().Add<World>();
        new SceneNode().Add<World>().SceneNode.SetActive(false);
        Frame.Pause(true);
        Frame.Pause(true);
        Frame.Pause(false);
        Frame.Quit();
        Expect("pause, resume, quit");
    }
}
