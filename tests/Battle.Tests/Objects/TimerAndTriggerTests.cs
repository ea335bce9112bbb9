/*
 * Tests how timer clips fall due, how a trigger object steps through its states, and how switches
 * drive a trigger or follow it. Each test builds objects with CreateObject, advances the battle
 * with Run in frames of 40 ms, and compares states with the names that LogCall functions left in
 * the log. Reading LoggedNames also empties it, so an assertion sees the calls made since the
 * previous read, and a read that is added or removed changes what later ones expect. Switches find
 * their door by the id under which it was added to the map, so that has to happen before frames
 * run.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Timers, triggers, and the switches that control them.</summary>
public sealed class TimerAndTriggerTests : MapObjectFixture
{
    /// <summary>
    /// The map id under which the switch tests register their door. It is not a record id.
    /// </summary>
    private const uint Door = 7;

    /// <summary>
    /// A run is seen at the first frame at or after its due time, so the expected times are
    /// multiples of 40: a run due at 1500 shows up at 1520, as 1500 / 40 is 37.5.
    /// </summary>
    [Theory]
    [InlineData(0, 1000, "0 1000 2000 3000 4000")]
    [InlineData(3000, 1000, "40 1040 2040 4000")]
    [InlineData(500, 1000, "1520 2520 3520")]
    [InlineData(2000, 0, "2000")]
    [InlineData(0, 0, "0")]
    public void The_clips_of_a_timer_run_after_their_delay_and_at_their_interval(int delay, int interval, string times)
    {
        var clipTimes = new List<int>();
        var timer = CreateObject<ComTimer>(Clip(delay, interval)).GetComponent<ComTimer>()!;
        for (var ms = 0; ms <= 4000; ms += 40)
        {
            // The log is read before the frame is run. This way a call made while the object was
            // created counts as time 0.
            if (LoggedNames == "tick")
                clipTimes.Add(ms);

            Assert.Equal(ms, timer.CurTimeMs);
            Run(1);
        }

        Assert.Equal(times, string.Join(' ', clipTimes));
    }

    /// <summary>
    /// Traces the clock through 5500, 3500 and 9500 ms. The first jump passes 1000, 2000, 3000,
    /// 4000 and 5000, yet "tick" is logged once. Going back logs nothing, and the next jump passes
    /// due times of both clips, so each logs once.
    /// </summary>
    [Fact]
    public void Clips_that_an_offset_skips_run_once_and_run_again_after_the_time_was_moved_back()
    {
        var ownClips = new DynTimerData { Clips = [new() { DelayMs = 9000, Func = LogCall("own") }] };
        var timer = CreateObject<ComTimer>(Clip(1000, 1000), dynMeta: ownClips).GetComponent<ComTimer>()!;
        timer.AddTimeOffset(5500);
        Assert.Equal((500_000, 9000, "tick"), (timer.Progress1, timer.MainClip!.DelayMs, LoggedNames));

        timer.AddTimeOffset(-2000);
        Assert.Equal("", LoggedNames);
        timer.AddTimeOffset(6000);
        Assert.Equal("tick own", LoggedNames);

        // A disabled timer ignores offsets: the clock stays at 9500 instead of reaching 14500.
        timer.AddDisable();
        timer.AddTimeOffset(5000);
        Assert.Equal((9500, ""), (timer.CurTimeMs, LoggedNames));
    }

    /// <summary>
    /// State 0 is entered on creation, which logs "closed". State 1 cannot be broken, so the
    /// request for state 0 has no effect until the buff has run out and Next leads back to 0.
    /// </summary>
    [Fact]
    public void A_state_lasts_as_long_as_its_buff_and_is_followed_by_the_next_one()
    {
        var door = CreateObject<ComTrigger>(DoorStates());
        var trigger = door.GetComponent<ComTrigger>()!;
        Assert.Equal((0, "closed"), (trigger.State, LoggedNames));

        trigger.Trigger(Character, 1, true);
        Assert.Equal((1, "open", true), (trigger.State, LoggedNames, door.Buff.HasBuffFromSource(Buff, Character)));
        trigger.Trigger(Character, 0, true);
        Assert.Equal(1, trigger.State);

        Run(4);
        Assert.Equal((0, "closed", false), (trigger.State, LoggedNames, door.Buff.HasBuff(Buff)));

        // Disabling the object ends even a state that cannot be broken: the state becomes -1 and
        // its buff is removed.
        trigger.Trigger(Character, 1, true);
        door.Enabled = false;
        Assert.Equal((-1, false), (trigger.State, door.Buff.HasBuff(Buff)));
    }

    /// <summary>
    /// The change happens while state 0 is still being entered. State 1 must win, and the buff of
    /// state 0 must not be left behind on the door.
    /// </summary>
    [Fact]
    public void Functions_of_a_state_can_change_to_another_one()
    {
        var changeState = Fn<FnTrigger>(new FnTriggerMeta { Target = EntitySelection.Executer });
        var door = CreateObject<ComTrigger>(new ResTrigger
        {
            States = [new() { Fns = [changeState], BuffId = Buff }, new() { Fns = LogCall("second") }],
        });
        Assert.Equal((1, "second", false), (door.GetComponent<ComTrigger>()!.State, LoggedNames, door.Buff.HasBuff(Buff)));
    }

    /// <summary>
    /// Leaving state 0 ends its buff, whose end function asks for a state change in the middle of
    /// the change to 2. If that nested request took effect, the door would end up in state 1 or
    /// carry its buff. State 2 has no buff, so the list must be empty.
    /// </summary>
    [Fact]
    public void A_buff_that_ends_with_its_state_cannot_change_the_next_one()
    {
        var changeState = Fn<FnTrigger>(new FnTriggerMeta { Target = EntitySelection.Executer });
        var onEnd = Action<BaFunction>(new BaFunctionMeta { Stop = true, Fn = [changeState] });
        Save(Buff + 1, new BuffRes { ResId = Buff + 1, Acts = [new() { LifeTimeMs = 0, Res = [onEnd] }] });
        Save(Buff, new BuffRes { ResId = Buff });
        var door = CreateObject<ComTrigger>(new ResTrigger { States = [new() { BuffId = Buff + 1 }, new() { BuffId = Buff }, new()] });
        Run(1);
        door.GetComponent<ComTrigger>()!.Trigger(door, 2, true);
        Assert.Equal((2, 0), (door.GetComponent<ComTrigger>()!.State, door.Buff.BuffList.Count));
    }

    [Fact]
    public void A_pressure_plate_opens_the_door_while_an_entity_stands_on_it()
    {
        var door = CreateObject<ComTrigger>(new ResTrigger { States = [new(), new()] }, x: 20);
        Context.Map.AddMapEntity(Door, door);
        // The character steps aside before the plate exists, so that the plate starts unpressed.
        MoveTo(Character, 8);
        Run(1);
        // Nothing is registered under 99. The switch has to pass over that id and still reach the
        // door behind it.
        var targets = new DynMetaSwitch { TargetList = [99, Door], OffTgrIdx = 0, OnFunc = LogCall("on"), OffFunc = LogCall("off") };
        var plate = CreateObject<ComCollisionSwitch>(new ResCollisionSwitch { Filter = [Filter<TfAlive>()] }, dynMeta: targets)
            .GetComponent<ComSwitch>()!;
        Run(3);
        Assert.False(plate.SwitchState);

        MoveTo(Character, 5);
        Run(3);
        // The log holds "on" alone, so the unpressed plate did not run its OffFunc at the start.
        Assert.Equal((true, 1, "on"), (plate.SwitchState, door.GetComponent<ComTrigger>()!.State, LoggedNames));

        MoveTo(Character, 8);
        Run(3);
        Assert.Equal((false, 0, "off"), (plate.SwitchState, door.GetComponent<ComTrigger>()!.State, LoggedNames));
    }

    [Fact]
    public void A_synchronized_switch_is_on_while_its_first_target_is_on()
    {
        var door = CreateObject<ComTrigger>(new ResTrigger { States = [new(), new()] }, x: 20);
        Context.Map.AddMapEntity(Door, door);
        var lamp = CreateObject<ComSwitch>(new ResSwitch { Sync = true }, dynMeta: new DynMetaSwitch { TargetList = [Door] })
            .GetComponent<ComSwitch>()!;
        Run(2);
        Assert.False(lamp.SwitchState);

        door.GetComponent<ComTrigger>()!.Trigger(null, 1, true);
        Run(1);
        Assert.True(lamp.SwitchState);
        // The door is still in state 1 here, so it is the disabling alone that turns the lamp off.
        lamp.Entity.Enabled = false;
        Assert.False(lamp.SwitchState);
    }

    private static ResTimer Clip(int delay, int interval) =>
        new() { Clips = [new() { DelayMs = delay, ItvlMs = interval, Func = LogCall("tick") }] };

    private static ResTrigger DoorStates() => new()
    {
        States = [new() { Fns = LogCall("closed") }, new() { Fns = LogCall("open"), BuffId = Buff, CanBreak = false, Next = 0 }],
    };
}
