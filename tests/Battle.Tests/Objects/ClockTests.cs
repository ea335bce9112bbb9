/*
 * Tests ComTimer, ComTrigger and the switches by letting them leave notes. Clips, states and
 * switches run functions made by Note, and reading Noted returns the names since the last reading
 * and clears them. Timers are moved by frames or directly by AddTimeOffset; triggers change state
 * by a call, by the end of a buff or through a switch that has them as a target.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Timers, triggers and the switches that drive them.</summary>
public sealed class ClockTests : ThingFixture
{
    private const uint Door = 7;

    [Theory]
    [InlineData(0, 1000, "0 1000 2000 3000 4000")]
    [InlineData(3000, 1000, "40 1040 2040 4000")]
    [InlineData(500, 1000, "1520 2520 3520")]
    [InlineData(2000, 0, "2000")]
    [InlineData(0, 0, "0")]
    public void A_clip_runs_at_its_times(int delay, int interval, string times)
    {
        var ran = new List<int>();
        var timer = Put<ComTimer>(Clip(delay, interval)).GetComponent<ComTimer>()!;
        for (var ms = 0; ms <= 4000; ms += 40)
        {
            // The check comes before the frame, so a clip that runs on creation is recorded at 0.
            // Times between two frames are rounded up: 1500 is noticed at 1520. An interval of 0
            // means a single run.
            if (Noted == "tick")
                ran.Add(ms);

            Assert.Equal(ms, timer.CurTimeMs);
            Run(1);
        }

        Assert.Equal(times, string.Join(' ', ran));
    }

    [Fact]
    public void A_moved_clock_runs_what_it_passes_once_and_again_after_it_went_back()
    {
        var timer = Put<ComTimer>(Clip(1000, 1000), own: new DynTimerData { Clips = [new() { DelayMs = 9000, Func = Note("own") }] })
            .GetComponent<ComTimer>()!;
        // The clock jumps over several ticks but runs the clip once. It stands at 5500, halfway
        // between two ticks, hence the progress of 0.5.
        timer.AddTimeOffset(5500);
        Assert.Equal((500_000, 9000, "tick"), (timer.Progress1, timer.MainClip!.DelayMs, Noted));

        timer.AddTimeOffset(-2000);
        Assert.Equal("", Noted);
        // The clock went back to 3500 and now reaches 9500, so it passes ticks again and for the
        // first time the own clip at 9000.
        timer.AddTimeOffset(6000);
        Assert.Equal("tick own", Noted);

        timer.AddDisable();
        // A disabled timer ignores the offset and stays at 9500.
        timer.AddTimeOffset(5000);
        Assert.Equal((9500, ""), (timer.CurTimeMs, Noted));
    }

    [Fact]
    public void A_state_lasts_as_long_as_its_buff_and_leads_to_the_next()
    {
        var door = Put<ComTrigger>(DoorStates());
        var trigger = door.GetComponent<ComTrigger>()!;
        Assert.Equal((0, "closed"), (trigger.State, Noted));

        trigger.Trigger(Person, 1, true);
        Assert.Equal((1, "open", true), (trigger.State, Noted, door.Buff.HasBuffFromSource(Buff, Person)));
        // State 1 has CanBreak = false, so it refuses a change while its buff lasts.
        trigger.Trigger(Person, 0, true);
        Assert.Equal(1, trigger.State);

        // The buff runs out within these frames, and Next leads back to state 0.
        Run(4);
        Assert.Equal((0, "closed", false), (trigger.State, Noted, door.Buff.HasBuff(Buff)));

        trigger.Trigger(Person, 1, true);
        // Disabling leaves the state without entering another: the state becomes -1 and its buff
        // is removed.
        door.Enabled = false;
        Assert.Equal((-1, false), (trigger.State, door.Buff.HasBuff(Buff)));
    }

    [Fact]
    public void Functions_of_a_state_may_lead_on_to_another_one()
    {
        var onward = Fn<FnTrigger>(new FnTriggerMeta { Target = EntitySelection.Executer });
        // The first state is left while its own functions still run, so its buff must not be added
        // afterwards.
        var door = Put<ComTrigger>(new ResTrigger { States = [new() { Fns = [onward], BuffId = Buff }, new() { Fns = Note("second") }] });
        Assert.Equal((1, "second", false), (door.GetComponent<ComTrigger>()!.State, Noted, door.Buff.HasBuff(Buff)));
    }

    [Fact]
    public void What_ends_with_a_state_does_not_lead_to_another_one()
    {
        var onward = Fn<FnTrigger>(new FnTriggerMeta { Target = EntitySelection.Executer });
        // This function runs when the buff stops, which happens as the trigger leaves the first
        // state.
        var last = Action<BaFunction>(new BaFunctionMeta { Stop = true, Fn = [onward] });
        Save(Buff + 1, new BuffRes { ResId = Buff + 1, Acts = [new() { LifeTimeMs = 0, Res = [last] }] });
        Save(Buff, new BuffRes { ResId = Buff });
        var door = Put<ComTrigger>(new ResTrigger { States = [new() { BuffId = Buff + 1 }, new() { BuffId = Buff }, new()] });
        Run(1);
        // The change to state 2 ends the first buff, whose function asks for another state in the
        // middle of the change. That request must be ignored, or the door would not end in state 2
        // without buffs.
        door.GetComponent<ComTrigger>()!.Trigger(door, 2, true);
        Assert.Equal((2, 0), (door.GetComponent<ComTrigger>()!.State, door.Buff.BuffList.Count));
    }

    [Fact]
    public void A_plate_opens_the_door_while_somebody_stands_on_it()
    {
        var door = Put<ComTrigger>(new ResTrigger { States = [new(), new()] }, x: 20);
        Context.Map.AddMapEntity(Door, door);
        // The person steps aside before the plate exists, so that the plate starts switched off.
        Move(Person, 8);
        Run(1);
        // No entity is added under 99, so the plate has to pass over it and still drive the door.
        // OffTgrIdx is the state that the door gets when the plate turns off.
        var drives = new DynMetaSwitch { TargetList = [99, Door], OffTgrIdx = 0, OnFunc = Note("on"), OffFunc = Note("off") };
        var plate = Put<ComCollisionSwitch>(new ResCollisionSwitch { Filter = [Filter<TfAlive>()] }, own: drives)
            .GetComponent<ComSwitch>()!;
        Run(3);
        Assert.False(plate.SwitchState);

        Move(Person, 5);
        Run(3);
        Assert.Equal((true, 1, "on"), (plate.SwitchState, door.GetComponent<ComTrigger>()!.State, Noted));

        Move(Person, 8);
        Run(3);
        Assert.Equal((false, 0, "off"), (plate.SwitchState, door.GetComponent<ComTrigger>()!.State, Noted));
    }

    [Fact]
    public void A_synchronised_switch_turns_on_with_its_first_target()
    {
        var door = Put<ComTrigger>(new ResTrigger { States = [new(), new()] }, x: 20);
        Context.Map.AddMapEntity(Door, door);
        // The lamp does not drive the door but follows it: state 1 of the door turns it on in the
        // next frame.
        var lamp = Put<ComSwitch>(new ResSwitch { Sync = true }, own: new DynMetaSwitch { TargetList = [Door] }).GetComponent<ComSwitch>()!;
        Run(2);
        Assert.False(lamp.SwitchState);

        door.GetComponent<ComTrigger>()!.Trigger(null, 1, true);
        Run(1);
        Assert.True(lamp.SwitchState);
        // Disabling turns the lamp off at once, although the door is still in state 1.
        lamp.Entity.Enabled = false;
        Assert.False(lamp.SwitchState);
    }

    private static ResTimer Clip(int delay, int interval) =>
        new() { Clips = [new() { DelayMs = delay, ItvlMs = interval, Func = Note("tick") }] };

    private static ResTrigger DoorStates() => new()
    {
        States = [new() { Fns = Note("closed") }, new() { Fns = Note("open"), BuffId = Buff, CanBreak = false, Next = 0 }],
    };
}
