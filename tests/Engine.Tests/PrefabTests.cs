/*
 * Checks how prefabs are created from templates, returned to pools and reused, and how singletons
 * and queued loading behave. Marker stands for a pooled prefab and Panel for a singleton; both
 * record their own life cycle for the tests to read. Pools and loaded templates outlive a single
 * test, so the constructor empties them before it writes the two templates into a fresh content
 * folder.
 */
namespace Skirmish.Engine.Tests;

[ResourceConfig("Hud/Marker")]
public sealed class Marker : PrefabInstance<Marker>
{
    /// <summary>
    /// Stays at 1 when a copy is reused, because only a new copy wakes up.
    /// </summary>
    public int Wakes;

    protected override void OnAwake() => Wakes++;
}

[ResourceConfig("Hud/Panel"), AutoCreateSingleton]
public sealed class Panel : PrefabSingleton<Panel>
{
    /// <summary>
    /// Static, as it has to span several instances; a test must empty it first.
    /// </summary>
    public static string Story = "";

    /// <summary>
    /// Tells whether the parent was already set at this point, and the next method whether the
    /// instance was still registered. The expected "+" and "-" mean not yet attached and still
    /// registered.
    /// </summary>
    protected override void Initialize() => Story += SceneNode.Parent ? "attached " : "+";
    protected override void Uninitialize() => Story += HasInstance ? "-" : "gone ";
}

public class PrefabTests : SceneTest
{
    private readonly ContentFolder _content = new();

    public PrefabTests()
    {
        GameObjectPoolMgr.CreateInstance();
        GameObjectPoolMgr.ClearAll();
        ResourceManager.UnloadAll();
        _content.Write(
            ("templates/Hud/Marker.xml", """
                <Page Class="Marker"><Node Name="plain"><Node Name="glow_high"/></Node><Node Name="a_highlight"/></Page>
                """),
            ("templates/Hud/Panel.xml", """<Page Class="Panel"/>"""));
    }

    public override void Dispose()
    {
        // The quality setting is static, so it is restored here even if the test that lowers it
        // fails.
        GameObjectPool.HighQuality = true;
        _content.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Singletons_are_created_once_from_their_template()
    {
        Panel.Story = "";
        Assert.False(Panel.HasInstance);
        var parent = new SceneNode("parent");
        Panel.CreateInstance(parent);
        // An instance exists, so this call changes nothing; otherwise the path below would lack
        // the parent.
        Panel.CreateInstance();
        Assert.Equal("parent/Panel", Panel.Instance.SceneNode.Path);

        // A further copy of the template must not bring a second singleton: the node exists, but
        // without the component.
        var copy = ResourceManager.Load("Hud/Panel")!.Copy();
        Assert.True(copy && copy.Get<Panel>() == null);

        Panel.DestroyInstance();
        Assert.False(Panel.HasInstance);
        // Reading Instance creates a new one, which is why HasInstance is checked first. Two lives
        // give "+-" twice.
        Assert.True(Panel.Instance);
        EngineObject.DestroyNow(Panel.Instance.SceneNode);
        Assert.Equal("+-+-", Panel.Story);
    }

    [Fact]
    public void Missing_templates_return_null_and_are_looked_up_again()
    {
        Assert.Null(Marker.Create("Hud/None", null, usePool: false));
        Assert.Null(Marker.Create("Hud/None", null, usePool: true));
        // The template appears only after two failed attempts, so a failure must not be
        // remembered.
        _content.Write(("templates/Hud/None.xml", "<Page Class=\"Marker\"/>"));
        Assert.NotNull(Marker.Create("Hud/None", null, usePool: true));
    }

    [Fact]
    public void Reused_copies_have_the_layer_of_their_new_parent()
    {
        var unseen = new SceneNode("unseen") { Layer = Layers.Hidden };
        var marker = Marker.Create(unseen, usePool: true)!;
        Assert.Equal(Layers.Hidden, marker.SceneNode.Child("plain")!.Layer);
        marker.Destroy(usePool: true);
        // The reused copy was hidden before. Its children have to change their layer too, not just
        // its root.
        Assert.Equal(Layers.Default, Marker.Create(new SceneNode("seen"), usePool: true)!.SceneNode.Child("plain")!.Layer);
    }

    [Fact]
    public void The_last_returned_copy_is_reused_first()
    {
        var (first, second) = (Marker.Create(null, usePool: true)!, Marker.Create(null, usePool: true)!);
        first.Destroy(usePool: true);
        // The second return must be ignored. Otherwise the pool would hold the same copy twice and
        // hand it to two users, which the last assertion would reveal.
        first.Destroy(usePool: true);
        second.Destroy(usePool: true);
        Assert.False(second.SceneNode.Active);

        var parent = new SceneNode("parent");
        var again = Marker.Create(parent, new(1, 2, 3), new(2), Quaternion.Identity, usePool: true)!;
        // Second was returned last and so comes out first, with the new parent and position but
        // without waking again.
        Assert.Same(second, again);
        Assert.Equal((parent, new Vector3(1, 2, 3), 1), (again.SceneNode.Parent, again.SceneNode.LocalPosition, again.Wakes));
        Assert.Same(first, Marker.Create(null, usePool: true));
        Assert.NotSame(first, Marker.Create(null, usePool: true));
    }

    [Fact]
    public void Pools_can_be_cleared_and_ignore_foreign_objects()
    {
        var used = Marker.Create(null, usePool: true)!;
        GameObjectPoolMgr.PreAlloc(Marker.ResKey, 2);
        var free = GameObjectPoolMgr.Peek(Marker.ResKey)!;
        var unpooled = new SceneNode("own");

        // The free copy goes with its pool. The one in use is destroyed when it is returned, since
        // its pool is gone, and so is a node that never came from a pool. Null is ignored.
        GameObjectPoolMgr.ClearAll();
        GameObjectPoolMgr.Recycle(used.SceneNode);
        GameObjectPoolMgr.Recycle(unpooled);
        GameObjectPoolMgr.Recycle((SceneNode?)null);
        Frames(1);
        // The variables still hold references; a destroyed object compares equal to null.
        Assert.True(used == null && free == null && unpooled == null);
    }

    [Fact]
    public void Destroyed_copies_are_skipped()
    {
        Marker.Create(null, usePool: true)!.Destroy(usePool: true);
        EngineObject.DestroyNow(GameObjectPoolMgr.Peek(Marker.ResKey));
        // The request that meets the destroyed copy returns null and uses it up; the next one gets
        // a new copy.
        Assert.Null(Marker.Create(null, usePool: true));
        Assert.NotNull(Marker.Create(null, usePool: true));
    }

    [Fact]
    public void Nodes_are_returned_automatically_unless_they_were_reused()
    {
        var nodes = Enumerable.Range(0, 3).Select(_ => GameObjectPoolMgr.Alloc(Marker.ResKey)!).ToArray();
        // The node with the longest time is added first. It must still be returned last, and so
        // lie on top of the pool, although all three fall due within the same single step.
        AutoDestroyManager.Instance.Add(nodes[0], 0.25f);
        AutoDestroyManager.Instance.Add(nodes[1], 0.125f);
        AutoDestroyManager.Instance.Add(nodes[2], 0.125f);
        Frame.Run(0.25);
        Assert.All(nodes, node => Assert.False(node.ActiveSelf));
        Assert.Same(nodes[0], GameObjectPoolMgr.Peek(Marker.ResKey));

        var reused = GameObjectPoolMgr.Alloc(Marker.ResKey)!;
        // The pending return belongs to the earlier use. Recycling and allocating the node again
        // cancels it, so the node must still be active after its time has passed.
        AutoDestroyManager.Instance.Add(reused, 0.125f);
        GameObjectPoolMgr.Recycle(reused);
        Assert.Same(reused, GameObjectPoolMgr.Alloc(Marker.ResKey));
        Frame.Run(0.25);
        Assert.True(reused.ActiveSelf);
    }

    [Fact]
    public void Low_quality_omits_details()
    {
        GameObjectPool.HighQuality = false;
        var node = GameObjectPoolMgr.Alloc(Marker.ResKey)!;
        // A node is omitted if its name ends in "_high", as glow_high does; a_highlight merely
        // contains it and stays.
        Assert.Equal(["plain", "a_highlight"], node.Children.Select(child => child.ObjectName));
        Assert.Empty(node.Children[0].Children);
        // The detail is taken from the copy only. The loaded template keeps it for later copies in
        // high quality.
        Assert.Single(ResourceManager.Load(Marker.ResKey)!.Children[0].Children);
    }

    [Fact]
    public void Queued_templates_are_loaded_one_per_frame()
    {
        ResourceManager.CreateInstance();
        ResourceManager.AsyncLoad("Hud/Marker");
        // Panel joins the same queue as Marker, so two templates are waiting.
        Panel.PreLoadRes(async: true);
        Assert.Equal((true, 2f), (ResourceManager.IsAsyncLoading, ResourceManager.AsyncLeftCnt));
        // One template is left after two frames and none after the third, so no two are loaded in
        // the same frame.
        Frames(2);
        Assert.Equal(1, ResourceManager.AsyncLeftCnt);
        Frames(1);
        Assert.Equal((false, 0f), (ResourceManager.IsAsyncLoading, ResourceManager.AsyncLeftCnt));
        Assert.True(ResourceManager.Load("Hud/Panel"));
    }
}
