using System.Runtime.CompilerServices;

namespace Skirmish.Engine.Tests;

public class FindingTests : SceneTest
{
    private static SceneNode Build(string name, SceneNode? parent, bool active = true)
    {
        var node = new SceneNode(name, parent);
        node.SetActive(active);
        return node;
    }

    [Fact]
    public void Only_active_nodes_are_found_in_the_scene_but_children_can_be_hidden()
    {
        var hud = Build("Hud", null);
        Build("Panel", hud, active: false);
        var hidden = Build("Button", hud.Children[0]);
        var second = Build("Panel", Build("Deep", hud));
        var button = Build("Button", second);

        Assert.Same(button, SceneNode.Find("Button"));
        Assert.Same(button, SceneNode.Find("Panel/Button"));
        Assert.Null(SceneNode.Find("Hud/Button"));
        Assert.Same(hidden, hud.Child("Panel/Button"));
        Assert.Null(hud.Child("Button"));
    }

    [Fact]
    public void Components_are_found_by_class_or_interface_in_children_and_parents()
    {
        var top = Build("top", null);
        var low = Build("low", Build("mid", top, active: false));
        var recorder = low.Add<CallbackRecorder>();

        Assert.Null(top.Get<CallbackRecorder>());
        Assert.Null(top.GetBelow<CallbackRecorder>());
        Assert.Same(recorder, top.GetBelow<CallbackRecorder>(inactive: true));
        Assert.Same(recorder, Build("leaf", low).GetAbove<Component>());
        Assert.Equal([recorder], top.GetAllBelow<EngineObject>(inactive: true));
    }

    [Fact]
    public void References_to_a_destroyed_node_keep_no_other_objects_alive()
    {
        var (child, other) = BuildAndDestroy();
        Frames(2);
        GC.Collect();
        Assert.False(other.IsAlive);
        GC.KeepAlive(child);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static (SceneNode Child, WeakReference Other) BuildAndDestroy()
        {
            var top = Build("Gone", null);
            var child = Build("Child", top);
            Assert.Same(child, SceneNode.Find("Gone/Child"));
            var other = new WeakReference(top.Add<CallbackRecorder>());
            EngineObject.DestroyNow(top);
            return (child, other);
        }
    }
}
