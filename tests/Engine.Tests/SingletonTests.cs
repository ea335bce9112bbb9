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
    public void It_lives_below_the_start_up_node_and_dies_with_its_node()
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
    public void A_second_component_removes_itself_and_leaves_the_first_alone()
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
    public void Without_automatic_creation_there_is_none_until_it_is_made()
    {
        Assert.Null(Plain.Instance);
        Plain.CreateInstance();
        Assert.True(Plain.HasInstance);
    }
}
