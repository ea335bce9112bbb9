namespace Skirmish.Engine.Tests;

public class SkeletonTests
{
    private readonly SkeletonData _data = AssetStore.Load<SkeletonDataAsset>("hero")!.GetSkeletonData()!;
    private readonly Skeleton _skeleton;
    private readonly AnimationState _state;
    private readonly List<string> _events = [];

    public SkeletonTests()
    {
        (_skeleton, _state) = (new(_data), new(_data));
        _state.Start += entry => _events.Add($"start {entry.Animation.Name} {Current}");
        _state.End += entry => _events.Add($"end {entry.Animation.Name} {Current}");
        _state.Event += (entry, name) => _events.Add(name);
    }

    private string Current => _state.Current(0)?.Animation.Name ?? "none";

    [Fact]
    public void Animation_events_are_raised_immediately()
    {
        _state.Set(0, "run_down", loop: true);
        _state.Set(0, "idle_down", loop: true);
        _state.Clear(0);
        Assert.Null(_state.Set(0, "fly", loop: true));

        Assert.Equal(
            ["start run_down run_down", "end run_down run_down", "start idle_down idle_down", "end idle_down idle_down"], _events);
    }

    [Fact]
    public void Finished_animations_show_their_last_pose_for_one_more_update()
    {
        var ends = 0;
        _state.Set(0, "dead", loop: false)!.End += _ => ends++;

        Step(0.3f, 0.3f);
        Assert.Equal("dead", Current);
        Assert.Equal(90, _skeleton.FindBone("root")!.Angle);

        Step(0.3f, 0.3f);
        Assert.Equal(("none", 1), (Current, ends));
        Assert.Equal(90, _skeleton.FindBone("root")!.Angle);
    }

    [Fact]
    public void Queued_animations_start_after_their_delay_or_immediately_on_an_empty_track()
    {
        _state.Add(0, "born", loop: false, delay: 5);
        _state.Add(0, "idle_down", loop: true, delay: 1);
        Step(0.9f);
        Assert.Equal("born", Current);
        Step(0.2f);
        Assert.Equal("idle_down", Current);
        Assert.Equal(0.1f, _state.Current(0)!.Time, 0.001f);
    }

    [Fact]
    public void Events_of_an_animation_are_raised_once_per_loop()
    {
        _state.Set(0, "run_down", loop: true);
        _events.Clear();
        Step(0, 0.1f, 0.2f, 0.1f, 0.1f, 0.88f);

        Assert.Equal(["run_l", "run_r", "run_l", "run_r", "run_l", "run_r", "run_l"], _events);
    }

    [Fact]
    public void A_paused_model_does_not_change()
    {
        Assert.False(_state.Update(1));
        var entry = _state.Set(0, "run_down", loop: true)!;
        Assert.True(_state.Update(0));
        _state.Apply(_skeleton);
        Assert.False(_state.Update(0));
        entry.Time = 0.3f;
        Assert.True(_state.Update(0));
    }

    [Fact]
    public void A_revived_fighter_stands_up()
    {
        _state.Set(0, "run_down", loop: true);
        _state.Set(1, "dead", loop: false);
        Step(1, 1, 1);
        _skeleton.UpdateWorldTransform();

        Assert.Equal(0, _skeleton.FindBone("root")!.WorldAngle);
        Assert.NotNull(_skeleton.FindSlot("eyeL_f")!.Attachment);
    }

    [Fact]
    public void Animations_of_the_upper_body_do_not_affect_the_legs()
    {
        _state.Set(0, "run_down", loop: true);
        _state.Set(1, "idle01", loop: true);
        Step(0.22f);
        Assert.Equal(46, _skeleton.FindBone("legL")!.Angle, 0.01f);
    }

    [Fact]
    public void Clearing_finite_animations_keeps_looping_ones()
    {
        _state.Set(0, "run_down", loop: true);
        _state.Set(1, "atk01_1", loop: false);
        Assert.True(_state.ClearNoneLoop());
        Assert.False(_state.ClearNoneLoop());
        Assert.Equal("run_down", Current);
    }

    [Fact]
    public void A_mirrored_skeleton_turns_all_its_bones()
    {
        var leg = _skeleton.FindBone("legR")!;
        var x = leg.WorldX;
        _skeleton.FlipX = true;
        _skeleton.UpdateWorldTransform();
        Assert.Equal((-x, true), (leg.WorldX, leg.WorldFlipped));
    }

    [Fact]
    public void A_skin_only_replaces_its_own_parts()
    {
        var body = _skeleton.FindSlot("body")!;
        var blue = body.Attachment!.Sprite;
        Assert.True(_skeleton.SetSkin("red"));
        Assert.NotEqual(blue, body.Attachment!.Sprite);
        Assert.False(_skeleton.SetSkin("green"));
        Assert.False(_skeleton.SetAttachment("body", "nothing"));
        Assert.True(_skeleton.SetAttachment("body", null));
    }

    [Fact]
    public void Transitions_between_walking_and_standing_are_smooth()
    {
        var leg = _skeleton.FindBone("legL")!;
        _state.Set(0, "run_down", loop: true);
        Step(0.22f);
        var raised = leg.Angle;

        _state.Set(0, "idle_down", loop: true);
        Step(0.06f);
        Assert.InRange(leg.Angle, 5, raised - 5);
        Step(0.1f);
        Assert.Equal(0, leg.Angle, 1f);
    }

    private void Step(params float[] steps)
    {
        foreach (var step in steps)
        {
            if (_state.Update(step))
                _state.Apply(_skeleton);
        }
    }
}
