namespace Skirmish.Screens.Tests.Behaviours;

public sealed class BehaviourTests : SceneTest
{
    private static readonly int Second = (int)(1 / Step);

    private readonly SceneNode _node = new("Thing");

    [Fact]
    public void A_new_lifetime_replaces_the_old_one()
    {
        AutoDestroyObject.AutoDestroy(_node, 2);
        Frames(3 * Second / 2);
        AutoDestroyObject.AutoDestroy(_node, 2);
        Frames(Second);
        Assert.True(_node);
        Frames(Second + 3);
        Assert.False(_node);
    }

    [Theory]
    [InlineData(typeof(SpriteRenderer))]
    [InlineData(typeof(SkeletonAnimation))]
    public void Blinking_ends_automatically_and_restores_the_color(Type type)
    {
        _node.SetActive(false);
        var renderer = (Renderer)_node.Add(type);
        if (renderer is SkeletonRenderer skeleton)
            skeleton.logErrors = false;
        _node.SetActive(true);
        ObjectBlinker.AddBlink(_node, 0.2f, 1);
        Frames(Second / 5);
        Assert.InRange(renderer.Overrides.GetFloat("_Brightness"), 1.5f, 2);
        Frames(Second);
        Assert.Equal(1, renderer.Overrides.GetFloat("_Brightness"));
        Assert.Null(_node.Get<ObjectBlinker>());
    }

    [Fact]
    public void An_animated_number_ends_at_its_target()
    {
        var number = _node.Add<Label>();
        var counter = _node.Add<CountUp>();
        counter.Run(0, 100);
        Frames(5);
        counter.Run(500, 500);
        Frames(5);
        Assert.Equal("500", number.Text);
    }

    [Fact]
    public void A_new_path_replaces_the_current_one()
    {
        ObjectPathMover.StartMove(_node, [new(5, 5, 0), new(9, 5, 0)], 1);
        ObjectPathMover.StartMove(_node, [new(0, 0, 0), new(0, 0, 0), new(2, 0, 0), new(2, 1, 0)], 2);
        Frames(Second / 2);
        Assert.InRange(_node.Position.X, 0.8f, 1.2f);
        Assert.Equal(270, _node.LocalAngle, 1.0);
        Frames(2 * Second);
        Assert.Equal(new(2, 1, 0), _node.Position);
    }
}
