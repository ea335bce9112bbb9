namespace Skirmish.Engine.Tests;

public class SingletonTests : SceneTest
{
    [AutoCreateSingleton]
    private sealed class Keeper : MonoSingleton<Keeper>
    {
        public static string Story = "";

        protected override void Initialize() => Story += "+";
        protected override void Uninitialize() => Story += "-";
    }

    private sealed class Plain : MonoSingleton<Plain>;

    [Fact]
    public void Singletons_are_children_of_the_startup_node_and_end_with_their_node()
    {
        Keeper.Story = "";
        var boot = new SceneNode("Boot");
        Assert.Same(Keeper.Instance, Keeper.Instance);
        Assert.Equal("Boot/Keeper", Keeper.Instance.SceneNode.Path);

        EngineObject.DestroyNow(boot);
        Assert.False(Keeper.HasInstance);
        Assert.Equal("Keeper", Keeper.Instance.SceneNode.Path);
        Keeper.DestroyInstance();
        Assert.Equal("+-+-", Keeper.Story);
    }

    [Fact]
    public void A_second_instance_of_a_singleton_removes_itself()
    {
        Keeper.Story = "";
        var first = Keeper.Instance;
        var node = new SceneNode("other");
        Assert.True(node.Add<Keeper>() == null);
        Assert.True(node);
        Assert.Same(first, Keeper.Instance);
        Assert.Equal("+", Keeper.Story);
    }

    [Fact]
    public void Singletons_without_automatic_creation_must_be_created_explicitly()
    {
        Assert.Null(Plain.Instance);
        Plain.CreateInstance();
        Assert.True(Plain.HasInstance);
    }
}
