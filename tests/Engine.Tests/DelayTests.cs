namespace Skirmish.Engine.Tests;

public class DelayTests : SceneTest
{
    private readonly CallbackRecorder _owner = new SceneNode("owner").Add<CallbackRecorder>();
    private int _calls;

    private void Call() => _calls++;

    [Fact]
    public void Repeated_calls_are_scheduled_from_the_last_due_time_and_run_at_most_once_per_frame()
    {
        _owner.Delay(Call, 0.05f, 0.05f);
        Frame.Run(0.2);
        Assert.Equal(1, _calls);
        for (var i = 0; i < 3; i++)
            Frame.Run(0.001);
        Assert.Equal(4, _calls);
        Frame.Run(0.001);
        Assert.Equal(4, _calls);
    }

    [Fact]
    public void Delayed_calls_run_while_the_owner_is_hidden_and_end_with_it()
    {
        _owner.Delay(Call, 0.01f, 0);
        _owner.SceneNode.SetActive(false);
        Frames(1);
        Assert.Equal(1, _calls);
        EngineObject.Destroy(_owner);
        Frames(3);
        Assert.Equal(2, _calls);
    }

    [Fact]
    public void Canceling_removes_all_delayed_calls_of_a_method()
    {
        var others = 0;
        _owner.Delay(Call, 0.01f);
        _owner.Delay(Call, 0.01f);
        _owner.Delay(() => others++, 0.01f);
        Frames(1);
        Assert.Equal((2, 1), (_calls, others));

        _owner.Delay(Call, 0.01f, 0.01f);
        _owner.Delay(Call, 0.02f);
        Assert.True(_owner.IsDelayed(Call));
        _owner.CancelDelay(Call);
        Assert.False(_owner.IsDelayed(Call));
        Frames(3);
        Assert.Equal(2, _calls);
    }
}
