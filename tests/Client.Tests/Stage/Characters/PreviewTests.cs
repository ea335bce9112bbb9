/*
 * Tests that AnimSimulator animates models while game time stands still, and that the animation
 * filter of each rig names only animations the rig has. The constructor stops the clock and builds
 * a model that loops run_down. Dispose must start the clock again, because its scale is shared
 * with later tests.
 */
namespace Skirmish.Client.Tests.Characters;

public sealed class PreviewTests : SceneTest
{
    private readonly AnimSimulator _simulator = new SceneNode("Simulator").Add<AnimSimulator>();
    private readonly SkeletonAnimation _model;

    public PreviewTests()
    {
        Clock.Scale = 0;
        var node = new SceneNode("Model");
        node.SetActive(false);
        _model = node.Add<SkeletonAnimation>();
        (_model.skeletonDataAsset, _model._animationName, _model.loop) = (AssetStore.Load<SkeletonDataAsset>("hero"), "run_down", true);
        node.SetActive(true);
    }

    [Fact]
    public void Preview_models_are_animated_in_real_time_while_the_game_is_paused()
    {
        // Before Restart an update moves nothing, so the model stays at time 0.
        _simulator.DoUpdate();
        Frames(3);
        Assert.Equal(0, _model.state!.Current(0)!.Time);

        _simulator.Restart();
        Frames(6);
        _simulator.DoUpdate();
        // One update catches up on all six frames since Restart: 6 / 30 = 0.2 seconds. The three
        // frames before it are not included.
        Assert.Equal(0.2f, _model.state!.Current(0)!.Time, 0.001f);

        _simulator.Stop();
        Assert.Equal(0, _model.state!.Current(0)!.Time);
    }

    [Fact]
    public void Each_rig_lists_its_own_animations()
    {
        foreach (var rig in Package.List("rigs").Select(file => Path.GetFileNameWithoutExtension(file)))
        {
            var data = AssetStore.Load<SkeletonDataAsset>(rig)!.GetSkeletonData()!;
            // A filter is a list of names separated by "|", and an unknown filter key gives null.
            Assert.All(SpineSettings.Instance.GetAnimFilter(data.AnimFilter)!.Split('|'), name => Assert.NotNull(data.FindAnimation(name)));
        }
        Assert.Null(SpineSettings.Instance.GetAnimFilter("none"));
    }

    public override void Dispose()
    {
        Clock.Scale = 1;
        base.Dispose();
    }
}
