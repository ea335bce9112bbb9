/*
 * Plays one of the first three guides up to a random moment, interrupts it, and then plays on
 * until the tutorial is finished and its windows are gone. Each case has a seed that fixes both
 * the lesson and the random choices, so a failed case can be repeated. Continue plays a single
 * frame and drives the test before and after the interruption.
 */
using Skirmish.Client.Tests.Start;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Guide;

/// <summary>A tutorial that is interrupted at any moment can still be completed, and leaves nothing behind.</summary>
public sealed class InterruptedTutorialTests : ServerTest
{
    private const int Lessons = 3, RandomKeyCount = 60;

    private static readonly Dictionary<string, Action<Random>> Interruptions = new()
    {
        ["The player logs out"] = _ => OnlineState.ProcessLogout(platformLogout: false),
        ["The connection breaks"] = _ => HallConnector.Instance.Disconnect(),
        ["The player leaves the battle"] = _ => Leave(),
        ["Random keys are pressed"] = PressRandomKeys,
    };

    private readonly TutorialPlayer _newcomer = new(new KeyboardAndMouseInput());

    public static TheoryData<string, int> Moments
    {
        get
        {
            var moments = new TheoryData<string, int>();
            foreach (var (i, interruption) in Interruptions.Keys.Index())
            {
                // The seeds are consecutive, and the remainder gives the lesson: interruption 2
                // with lesson 1 has seed 7, and 7 % 3 + 1 selects the guide with Id 2.
                for (var lesson = 0; lesson < Lessons; lesson++)
                    moments.Add(interruption, i * Lessons + lesson);
            }
            return moments;
        }
    }

    protected override bool HasTutorial => true;

    private static Client.Guide? Current => GuideManager.CurrentGuide;

    [Theory]
    [MemberData(nameof(Moments))]
    public void Interrupted_lessons_can_be_completed(string interruption, int seed)
    {
        var (random, lesson) = (new Random(seed), (uint)(seed % Lessons + 1));
        EnterHall("Wick");
        for (var i = 1u; i < lesson; i++)
        {
            Until(() => Current?.Id == i);
            GuideManager.Instance.SkipCurrentGuide();
        }
        Until(() => Current?.Id == lesson);
        // Plays 0 to 59 frames of the last lesson, or 0 to 899 of another one, and stops early if
        // the lesson ends by itself.
        for (var i = random.Next(lesson == Lessons ? 60 : 900); i > 0 && Current?.Id == lesson; i--)
            Continue();
        _newcomer.ReleaseAll();

        Interruptions[interruption](random);
        // Continue returns true and comes first, so the player acts for one frame before each
        // check.
        Until(() => Continue() && Current == null && HallState.IsInstanceActive && GuideManager.Instance.CheckGuideFinish(Lessons));
        Frames(5);
        Assert.False(UIGuideRoot.HasInstance || UIPortraitDialog.HasInstance || GameWorld.HasInstance);
    }

    private static void Leave()
    {
        PressKey(Key.Escape);
        // Escape may not have opened the settings, for example outside a battle, and then there is
        // nothing to leave.
        if (UIBattleSettings.IsVisable)
            Press("Set_Leave");
    }

    private static void PressRandomKeys(Random random)
    {
        Key[] keys = [Key.Escape, Key.Return, Key.Space, Key.Tab, Key.Q, Key.E, Key.R, Key.Z, Key.W, Key.A, Key.S, Key.D, Key.MouseRight];
        for (var i = 0; i < RandomKeyCount; i++)
            PressKey(random.GetItems(keys, 1)[0]);
        // Escape is among the random keys and can leave the settings open, where they would still
        // be in the way of the player.
        UIBattleSettings.DestroyInstance();
    }

    private static void PressKey(Key key)
    {
        Keyboard.Press(key);
        Frames(2);
        Keyboard.Release(key);
        Frames(2);
    }

    private bool Continue()
    {
        _newcomer.Follow(Current);
        SkipResultBanner();
        Frames(1);
        return true;
    }
}
