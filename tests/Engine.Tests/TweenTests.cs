/*
 * Checks tweens by running frames of a fixed length, so each value can be calculated exactly. Run
 * starts a linear tween from 0 to 8 that belongs to _node and writes its values to _values, and
 * Steps advances the time.
 */
namespace Skirmish.Engine.Tests;

public class TweenTests : SceneTest
{
    private readonly SceneNode _node = new("node");
    private readonly List<float> _values = [];

    private Tween Run(float seconds) => Tween.To(_node, () => 0f, _values.Add, 8f, seconds).Ease(Ease.Linear);

    private static void Steps(int count, double seconds)
    {
        for (var i = 0; i < count; i++)
            Frame.Run(seconds);
    }

    [Fact]
    public void A_tween_can_return_to_its_start_and_reports_its_end()
    {
        var calls = 0;
        Run(0.25f).Loops(2, yoyo: true).OnComplete(() => calls++);
        Steps(3, 0.125);
        Assert.Equal(0, calls);
        Steps(3, 0.125);
        // Each step is half of a pass: 4 and 8 on the way up, 4 and 0 on the way back. The last
        // two of the six steps write nothing more.
        Assert.Equal([4, 8, 4, 0], _values);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void A_delayed_tween_starts_from_the_current_value()
    {
        _node.MoveTo(new(8, 0, 0), 0.25f).Ease(Ease.Linear).Delay(0.25f);
        Steps(1, 0.125);
        _node.LocalPosition = new(4, 0, 0);
        Steps(2, 0.125);
        // After 0.375 seconds half of the movement is done: from 4 to 8 that is 6. A start value
        // taken when the tween was created would give 4.
        Assert.Equal(6, _node.LocalPosition.X, 4);
    }

    [Fact]
    public void A_canceled_tween_calls_nothing()
    {
        // The -1 would show up in _values if the callback ran.
        Run(1).OnComplete(() => _values.Add(-1));
        var other = new SceneNode("other");
        other.ScaleTo(2, 0.25f);
        Steps(1, 0.25);
        Tween.Kill(_node);
        Steps(4, 0.25);
        // A quarter of the second gives 2. After Kill neither a value nor the -1 follows.
        Assert.Equal([2], _values);
        Assert.Equal(2, other.LocalScale.X);

        Run(0.25f);
        // Destroying the node ends its tweens as well, here before the first value is written.
        EngineObject.DestroyNow(_node);
        Steps(2, 0.25);
        Assert.Equal([2], _values);
    }

    [Fact]
    public void A_shake_returns_to_the_start()
    {
        _node.LocalPosition = new(3, 3, 0);
        _node.ShakePosition(0.5f, new(1, 1, 0));
        Steps(2, 0.125);
        Assert.NotEqual(new(3, 3, 0), _node.LocalPosition);
        Steps(2, 0.125);
        // The comparison is exact, so the end must restore the stored position and not just come
        // close.
        Assert.Equal(new(3, 3, 0), _node.LocalPosition);
    }

    [Theory]
    [InlineData(Ease.Linear), InlineData(Ease.InQuad), InlineData(Ease.OutQuad), InlineData(Ease.InOutQuad)]
    [InlineData(Ease.InCubic), InlineData(Ease.OutCubic), InlineData(Ease.InBack), InlineData(Ease.OutBack)]
    public void Every_easing_goes_from_0_to_1(Ease ease) =>
        Assert.Equal((0f, 1f), (MathF.Round(ease.At(0), 4), MathF.Round(ease.At(1), 4)));
}
