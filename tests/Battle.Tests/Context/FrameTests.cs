/*
 * Checks in which order and how often the parts of a frame run: callbacks, updators, actions,
 * coroutines and the finish signal. The constructor starts an EmptyBattle with a local frame
 * synchronizer, and the tests register work that writes to _log, call Run to advance whole frames,
 * and compare the log with the expected sequence. EmptyBattle drives actions and coroutines from
 * UpdateFramePre. As xunit creates a new instance for each case, the log and the context start
 * fresh.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The order of the updates in a frame. Clients that differ in it go out of sync.</summary>
public class FrameTests
{
    private readonly List<string> _log = [];
    private readonly MapConfig _map = BattleFixture.OpenMap();
    private readonly GameContext _context = new EmptyBattle();

    public FrameTests()
    {
        _context.Initialize(new() { MapConfig = _map, FrameSynchrType = typeof(LocalFrameSynchr) });
        _context.FrameSynchr.Start();
    }

    [Fact]
    public void Callbacks_run_by_priority_and_then_in_the_order_of_their_registration()
    {
        // The registration order differs from the expected order on purpose. The two GamePlay
        // callbacks share a priority, so their registration decides between them.
        _context.AddFrameUpdate(FrameUpdatePriority.GamePlay, () => _log.Add("9a"));
        _context.AddFrameUpdate(FrameUpdatePriority.Common, () => _log.Add("2"));
        _context.AddFrameUpdate(FrameUpdatePriority.GamePlay, () => _log.Add("9b"));
        _context.AddFrameUpdate(FrameUpdatePriority.Pre, () => _log.Add("0"));

        Run(1);

        Assert.Equal(["0", "2", "9a", "9b"], _log);
    }

    [Fact]
    public void A_removed_callback_is_not_called_later_in_the_same_frame()
    {
        void Late() => _log.Add("late");
        // Registered twice, because each removal takes away one registration. In frame 1 the
        // Common callback removes one and the other still logs. In frame 2 it removes the last one
        // before the Late callbacks have their turn, so nothing is added.
        _context.AddFrameUpdate(FrameUpdatePriority.Late, Late);
        _context.AddFrameUpdate(FrameUpdatePriority.Late, Late);
        _context.AddFrameUpdate(FrameUpdatePriority.Common, () => _context.RemoveFrameUpdate(Late));

        Run(1);
        Assert.Equal(["late"], _log);

        Run(1);
        Assert.Equal(["late"], _log);
    }

    [Fact]
    public void The_newest_updator_of_a_priority_runs_first_and_updators_can_be_removed_during_the_update()
    {
        var updates = new UpdateModule();
        updates.Initialize(_context);
        var old = updates.AddUpdator(FrameUpdatePriority.Common, new Updator(() => _log.Add("old")));
        updates.AddUpdator(FrameUpdatePriority.Common, new Updator(() => _log.Add("middle")));
        updates.AddUpdator(FrameUpdatePriority.Common, new Updator(() =>
        {
            _log.Add("new");
            // This updator was added last and runs first, so in frame 2 it marks the oldest one as
            // removed before that one is reached. The one in between must still run, which a list
            // shifted during the loop could break.
            if (_context.FrameSynchr.CurrentFrame == 2)
                old.Removed = true;
        }));

        Run(2);

        Assert.Equal(["new", "middle", "old", "new", "middle"], _log);
    }

    [Fact]
    public void An_action_that_ends_does_not_skip_the_next_one()
    {
        // The first action ends in frame 1, while the actions are being updated. The second must
        // still get its update in that frame, hence "long 1" directly after "short ends". It ends
        // in frame 2, and frame 3 shows that neither runs again.
        _context.AddAction(new Countdown(1, _log, "short"), new GameActionParam());
        _context.AddAction(new Countdown(2, _log, "long"), new GameActionParam());

        Run(3);

        Assert.Equal(["short 0", "short ends", "long 1", "long 0", "long ends"], _log);
    }

    [Theory]
    [InlineData(0, 1, 2, 3)]
    [InlineData(40, 1, 2, 3)]
    [InlineData(100, 1, 4, 7)]
    public void The_waiting_time_of_a_coroutine_is_rounded_up_to_whole_frames(int waitMs, params int[] frames)
    {
        IEnumerator<int> Steps()
        {
            while (true)
            {
                // A frame lasts 40 ms. A wait of 100 ms is 2.5 frames and becomes 3, so the steps
                // run in frames 1, 4 and 7. A wait of 0 still pauses until the next frame,
                // otherwise this endless loop would never leave its first frame.
                _log.Add(_context.FrameSynchr.CurrentFrame.ToString());
                yield return waitMs;
            }
        }

        _context.StartCoroutine(Steps());
        // Running up to the last expected frame also reveals steps that come too early, as they
        // would add entries to the log.
        Run(frames[^1]);

        Assert.Equal(frames.Select(frame => frame.ToString()), _log);
    }

    [Fact]
    public void A_stopped_coroutine_does_not_continue()
    {
        IEnumerator<int> Steps()
        {
            _log.Add("step");
            yield return 0;
            _log.Add("too far");
        }

        var coroutine = Steps();
        // The coroutine is stopped through the same enumerator that started it, while the returned
        // record tells whether it is still active.
        var record = _context.StartCoroutine(coroutine);
        Run(1);
        _context.StopCoroutine(coroutine);
        Run(1);

        Assert.False(record.Active);
        Assert.Equal(["step"], _log);
    }

    [Theory]
    [InlineData(1, "25")]
    [InlineData(0)]
    public void A_battle_finishes_once_when_its_time_limit_is_reached(int gameTimeSec, params string[] frames)
    {
        // The context got this same object in the constructor, so the limit takes effect although
        // it is set after Initialize. One second is 1000 / 40 = 25 frames, and 0 means no limit,
        // so no frame is expected. Running on to frame 60 shows that the finish is not repeated.
        _map.GameTimeSec = gameTimeSec;
        _context.FinishCallback += () => _log.Add(_context.FrameSynchr.CurrentFrame.ToString());

        Run(60);

        Assert.Equal(frames, _log);
    }

    [Fact]
    public void A_repeated_finish_signal_finishes_the_battle_once()
    {
        // The signal is sent again in the second frame, but the callback must run just once.
        _context.AddFrameUpdate(FrameUpdatePriority.Common, _context.SendFinishSignal);
        _context.FinishCallback += () => _log.Add("finished");

        Run(2);

        Assert.Equal(["finished"], _log);
    }

    [Fact]
    public void Uninitialize_releases_the_frame_synchronizer_even_if_unloading_fails()
    {
        // Kept in a variable, because the context drops its reference in Uninitialize.
        // UnloadEnvironment throws there, and the test also fails if that exception gets out.
        var synchr = (BaseFrameSynchr)_context.FrameSynchr;

        _context.Uninitialize();

        Assert.Null(_context.FrameSynchr);
        Assert.Null(synchr.FrameAction);
    }

    /// <summary>
    /// The elapsed time is practically unlimited, so the number of frames is what ends the advance.
    /// </summary>
    private void Run(int frames) => _context.FrameSynchr.Advance(float.MaxValue, frames);

    /// <summary>A battle without an environment, whose unloading fails.</summary>
    private sealed class EmptyBattle : GameContext
    {
        protected override void LoadEnvironment()
        {
        }

        protected override void UnloadEnvironment() => throw new InvalidOperationException("This is meant to fail.");

        protected override void InitPlayerEntities()
        {
        }

        protected override void UpdateFramePre()
        {
            // Without these two calls, the actions and coroutines of the tests would never
            // progress.
            UpdateActions();
            UpdateCoroutine(FrameSynchr.MsPerFrame);
        }

        protected override void UpdateFramePost()
        {
        }
    }

    private sealed class Updator(Action update) : IFrameUpdator
    {
        public void UpdateFrame() => update();
    }

    /// <summary>
    /// Logs the updates that remain after the current one. A count of 2 logs 1 and then 0, where
    /// Update returns false, which ends the action and leads to OnStop.
    /// </summary>
    private sealed class Countdown(int frames, List<string> log, string name) : GameAction<GameActionParam>
    {
        public override bool Update()
        {
            log.Add($"{name} {--frames}");
            return frames > 0;
        }

        protected override void OnStop() => log.Add($"{name} ends");
    }
}
