/*
 * Checks how steps that contain other steps start, stop and end a guide, and how conditions are
 * evaluated. Trees of recording steps are built and played by Steps, which returns their events as
 * text to be compared with the expected text. The remaining tests call guides and conditions
 * directly, and build their conditions with the helper at the end.
 */
namespace Skirmish.Client.Tests.Guide;

/// <summary>Tutorial steps that contain other steps.</summary>
public sealed class StepTests : SceneTest
{
    /// <summary>The tested types.</summary>
    public static IEnumerable<Type> Flow =>
    [
        typeof(GcSeqMeta), typeof(GcParallelMeta), typeof(GcLoopMeta), typeof(GcAsyncSeqMeta), typeof(GcStopClipMeta), typeof(GcStopMeta),
        typeof(GcCheckConditionMeta),
    ];

    /// <summary>
    /// In the expected events "a" is a start and "-a" a stop. The part before the first bar comes
    /// from Start, each later part from one update, and "end" precedes what only End has stopped.
    /// In the first row, c2 starts at once, the first update changes nothing, and the second stops
    /// c and runs d.
    /// </summary>
    public static TheoryData<string, GuideClipRes, string> Trees => new()
    {
        { "steps that finish immediately run in the same frame", Steps.Of<GcSeqMeta>(Steps.Named("a b c2 d")), "a -a b -b c |  | -c d -d" },
        { "parallel steps last as long as the longest one", Steps.Of<GcParallelMeta>(Steps.Named("a b1 c2")), "a -a b c | -b | -c" },
        { "an empty sequence finishes immediately", Steps.Of<GcSeqMeta>(), "" },
        {
            "a loop without waiting steps makes one pass per frame",
            Steps.Of(new GcLoopMeta { Clips = Steps.Named("a") }), "a -a | a -a | a -a | a -a"
        },
        {
            "no step starts after one that stops the guide",
            Steps.Of<GcSeqMeta>(Steps.Named("a")[0], Steps.Of(new GcStopMeta()), Steps.Named("b")[0]), "a -a"
        },
        {
            "a step that stops the guide also stops parallel steps",
            Steps.Of<GcParallelMeta>(
                Steps.Named("a5")[0], Steps.Of<GcSeqMeta>(Steps.Named("b1")[0], Steps.Of(new GcStopMeta())), Steps.Named("c5")[0]),
            "a b c | -b -a -c"
        },
        {
            "an asynchronous step runs until it is stopped",
            Steps.Of<GcSeqMeta>(
                Steps.Of(new GcAsyncSeqMeta { Id = 7, Clips = Steps.Named("a9") }), Steps.Named("b1")[0],
                Steps.Of(new GcStopClipMeta { Id = 7 }), Steps.Named("c1")[0]),
            "a b | -b -a c | -c"
        },
        { "the end of a guide stops all its steps", Steps.Of<GcParallelMeta>(Steps.Named("a9 b9")), "a b |  |  |  end -a -b" },
        {
            "an empty condition is met",
            Steps.Of(new GcCheckConditionMeta { True = Steps.Named("a"), False = Steps.Named("b") }), "a -a"
        },
    };

    /// <summary>
    /// Plays at most three updates, fewer if the guide ends. The rule is on both sides of the
    /// comparison only to appear in the message of a failure.
    /// </summary>
    [Theory]
    [MemberData(nameof(Trees))]
    public void Steps_run_in_the_right_order(string rule, GuideClipRes tree, string events) =>
        Assert.Equal((rule, events), (rule, Steps.Play(tree, 3)));

    [Fact]
    public void A_finished_guide_restores_everything_that_it_changed()
    {
        var guide = new Client.Guide(new() { Clip = Steps.Of<GcSeqMeta>(Steps.Named("a9")) });
        guide.Start();
        // Forbidden twice, so that a single End has to undo both calls.
        guide.SetForbidInput(true);
        guide.SetForbidInput(true);
        Assert.False(CanCloseDialog());

        guide.End();
        Assert.True(CanCloseDialog());
    }

    /// <summary>
    /// Finds out by trying: shows a dialog, clicks the middle of the screen, and reports whether
    /// the dialog has gone.
    /// </summary>
    private static bool CanCloseDialog()
    {
        UIPortraitDialog.Show("Good evening", clickClose: true, showContinue: true, (int)Pivot.Center);
        Frames(1);
        Pointers.Press(Display.Size / 2);
        Pointers.Release(Display.Size / 2);
        return !UIPortraitDialog.HasInstance;
    }

    [Theory]
    [InlineData(true, 0, false, true)]
    [InlineData(true, 2, true, true)]
    [InlineData(false, 0, true, false)]
    [InlineData(false, 2, false, false)]
    public void Conditions_can_be_combined_and_negated(bool expected, int count, bool any, bool all)
    {
        // The first of the two conditions is met.
        ConditionRes[] conditions = [new(), Condition(new CondFindGoMeta { GoPath = "nowhere" })];
        // With no conditions, "any" is not met; with two, the first one meets it. An expected
        // value of false inverts both results.
        Assert.Equal(any, Client.Condition.DoCheck(Condition(new CondAnyMeta { Res = conditions[..count] }, expected)));
        // For two conditions the column holds the opposite of the result: in the row (true, 2) it
        // is true, and the check must return false, because the second condition is not met.
        Assert.Equal(count == 0 ? all : !all, Client.Condition.DoCheck(Condition(new CondAllMeta { Res = conditions[..count] }, expected)));
    }

    /// <summary>
    /// A condition without a type counts as met, one with an unknown type as not met.
    /// </summary>
    [Theory]
    [InlineData("{}", true)]
    [InlineData("""{ "_t": "CondMoonIsFull", "_v": "{}" }""", false)]
    public void Lessons_with_unknown_steps_are_skipped(string condition, bool isMet) =>
        Assert.Equal(isMet, Client.Condition.DoCheck((ConditionRes)JsonRecord.Read(typeof(ConditionRes), condition)!));

    /// <summary>
    /// The value of expected is what the check of meta has to yield, so false negates the
    /// condition.
    /// </summary>
    internal static ConditionRes Condition(ConditionMeta meta, bool expected = true)
    {
        var condition = new ConditionRes { True = expected };
        condition.SetType(meta.GetType());
        condition.Meta = meta;
        return condition;
    }
}
