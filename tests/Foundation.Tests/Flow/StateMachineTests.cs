/*
 * Checks the plain state machine and the one with a history by the callbacks they make. State
 * writes "+name(arg)" on entering, "name(arg)" on refreshing and "-name" on leaving into a shared
 * log, which the tests compare as one string. Hook attaches an action to one of these texts, so a
 * test can request a state change or throw in the middle of a callback. Menu and Play cover states
 * that are found by attribute and kept as singletons.
 */
namespace Skirmish.Foundation.Tests;

public class StateMachineTests
{
    private readonly List<string> _log = [];

    /// <summary>
    /// Reading the log also empties it, so each assertion sees just the callbacks since the last
    /// read.
    /// </summary>
    private string Log
    {
        get
        {
            var log = string.Join(" ", _log);
            _log.Clear();
            return log;
        }
    }

    [Fact]
    public void States_are_entered_refreshed_and_left()
    {
        var fsm = AddStates(new Fsm(), "A", "B");
        fsm.EnterState("A", "x");
        // The same state with the same argument causes no callback; a different argument refreshes
        // the state without leaving it.
        fsm.EnterState("A", "x");
        fsm.EnterState("A", "y");
        fsm.EnterState("B");
        Assert.Equal("+A(x) A(y) -A +B()", Log);

        // An unknown name still leaves the current state, so the machine ends up with none.
        fsm.EnterState("nowhere");
        Assert.Null(fsm.CurrentState);
        fsm.EnterState("A");
        fsm.LeaveCurrentState();
        Assert.Equal("-B +A() -A", Log);
    }

    [Theory]
    [InlineData(false, "-A +C()")]
    [InlineData(true, "-A +B() -B +C()")]
    public void State_changes_requested_in_a_callback_run_after_it(bool stack, string expected)
    {
        var fsm = AddStates<StateMachine>(stack ? new StackFsm() : new Fsm(), "A", "B", "C");
        fsm.EnterState("A");
        // C is requested while A is being left for B. The plain machine then drops B and goes
        // straight to C, whereas the one with a history enters and leaves B first.
        Hook(fsm, "-A", () => fsm.EnterState("C"));
        _log.Clear();

        fsm.EnterState("B");
        Assert.Equal(expected, Log);

        // The hook on "-A" was used up above, so leaving A now leads to B in both machines.
        Hook(fsm, "+A()", () => fsm.EnterState("B"));
        fsm.EnterState("A");
        Assert.Equal("-C +A() -A +B()", Log);
    }

    [Theory]
    [InlineData(false, "-A")]
    [InlineData(false, "+B()")]
    [InlineData(true, "-A")]
    [InlineData(true, "+B()")]
    public void Exceptions_in_callbacks_are_logged_and_do_not_stop_the_state_change(bool stack, string hook)
    {
        var fsm = AddStates<StateMachine>(stack ? new StackFsm() : new Fsm(), "A", "B");
        fsm.EnterState("A");
        Hook(fsm, hook, () => throw new InvalidOperationException());

        // The exception reaches the caller, but B is already current by then. The next change
        // shows that the machine is not stuck halfway.
        Assert.Throws<InvalidOperationException>(() => fsm.EnterState("B"));
        Assert.Equal("B", fsm.CurrentStateName);
        fsm.EnterState("A");
        Assert.Equal("A", fsm.CurrentStateName);
    }

    [Fact]
    public void The_history_contains_each_state_only_once()
    {
        var fsm = AddStates(new StackFsm("D"), "A", "B", "C", "D");
        foreach (var name in "ABCA")
            fsm.EnterState(name.ToString());
        Assert.Equal("C", fsm.LastStateName);
        // Entering A again moved it to the end of the history, so going back passes C and B but
        // not the earlier A. With the history used up, the default state D is entered, and again
        // on the next call.
        Assert.Equal("C B D D", GoBack(fsm, 4));

        fsm.EnterState("A", "p");
        _log.Clear();
        // A refresh adds nothing to the history: one step back leads to D, not to A.
        fsm.EnterState("A", "q");
        Assert.Equal("A(q)", Log);
        Assert.Equal("D", GoBack(fsm, 1));
        // Without history and default state there is nowhere to go.
        Assert.False(AddStates(new StackFsm(), "A").GoBack());
    }

    [Fact]
    public void States_without_return_are_skipped_when_going_back()
    {
        var fsm = AddStates(new StackFsm("D"), "A", "B", "Splash", "D");
        fsm.EnterState("A");
        fsm.EnterState("Splash");
        fsm.EnterState("B");
        Assert.Equal("A D", GoBack(fsm, 2));
    }

    [Fact]
    public void Each_state_change_raises_one_event()
    {
        var fsm = AddStates(new StackFsm(), "A", "B");
        // A missing state prints as empty text, so ">B" is a change from no state to B. The detour
        // through A raises no event of its own, and neither does a refresh.
        fsm.StateChangeCallback = (from, to) => _log.Add($"{from}>{to}");
        Hook(fsm, "+A()", () => fsm.EnterState("B"));
        fsm.EnterState("A");
        fsm.EnterState("B", "refreshed");
        fsm.LeaveCurrentState();
        Assert.Equal("+A() -A +B() >B B(refreshed) -B B>", Log);
    }

    [Fact]
    public void States_are_found_by_their_registered_key()
    {
        Assert.Null(Menu.Instance);
        var fsm = StackFsm.CreateSingleton<TestStateAttribute>(Menu.Name);
        Assert.Equal([Menu.Instance!, Play.Instance!], fsm.AllStates);

        fsm.EnterState(Play.Name);
        Assert.True(Play.IsInstanceActive && fsm.GetState<Play>() == fsm.CurrentState);
        // Create makes its own state objects, while CreateSingleton registers the shared
        // instances.
        Assert.NotSame(Play.Instance, Fsm.Create<TestStateAttribute>().GetState<Play>());
        // The instances are static and would otherwise remain after the test.
        Menu.DestroyInstance();
        Play.DestroyInstance();
    }

    private T AddStates<T>(T fsm, params string[] names) where T : StateMachine
    {
        foreach (var name in names)
            fsm.RegisterState(new State(name, _log));
        return fsm;
    }

    /// <summary>
    /// The action is stored in all states, but the text contains a state's name, so just the
    /// matching state runs it. The cast requires that the machine holds State objects.
    /// </summary>
    private static void Hook(StateMachine fsm, string hook, Action action)
    {
        foreach (var state in fsm.AllStates)
            ((State)state).Hooks[hook] = action;
    }

    private static string GoBack(StackFsm fsm, int times) =>
        string.Join(" ", Enumerable.Range(0, times).Select(_ => fsm.GoBack() ? fsm.CurrentStateName : "-"));

    private sealed class State(string name, List<string> log) : IFsmState
    {
        public readonly Dictionary<string, Action> Hooks = [];

        public string StateName => name;
        public IFsm? ParentFsm { get; set; }
        public bool CanGoBack => name != "Splash";

        public void OnEnterState(object? arg) => RunHook($"+{name}({arg})");
        public void OnRefreshState(object? arg) => RunHook($"{name}({arg})");
        public void OnLeaveState() => RunHook($"-{name}");

        private void RunHook(string hook)
        {
            log.Add(hook);
            // The hook is removed before it runs, so it fires once even if its action throws or
            // enters the same state again.
            if (Hooks.Remove(hook, out var action))
                action();
        }
    }

    private sealed class TestStateAttribute : TypeRegisterAttribute;

    [TestState]
    private sealed class Menu : SingletonFsmState<Menu>
    {
        public override void OnEnterState(object? arg) { }
        public override void OnLeaveState() { }
    }

    [TestState]
    private sealed class Play : SingletonFsmState<Play>
    {
        public override void OnEnterState(object? arg) { }
        public override void OnLeaveState() { }
    }
}
