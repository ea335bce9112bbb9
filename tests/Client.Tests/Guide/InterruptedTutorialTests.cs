using Skirmish.Client.Tests.Start;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Guide;

/// <summary>A tutorial that is interrupted at any moment can still be completed, and leaves nothing behind.</summary>
public sealed class InterruptedTutorialTests : ServerTest
{
    private const int Lessons = 3, Presses = 60;

    private static readonly Dictionary<string, Action<Random>> Interruptions = new()
    {
        ["He signs out"] = _ => OnlineState.ProcessLogout(platformLogout: false),
        ["The link breaks"] = _ => HallConnector.Instance.Disconnect(),
        ["He leaves the battle"] = _ => Leave(),
        ["A cat walks over the keys"] = WalkOverKeys,
    };

    private readonly TutorialPlayer _newcomer = new(new KeysAndMouseHands());

    public static TheoryData<string, int> Moments
    {
        get
        {
            var moments = new TheoryData<string, int>();
            foreach (var (i, what) in Interruptions.Keys.Index())
            {
                for (var lesson = 0; lesson < Lessons; lesson++)
                    moments.Add(what, i * Lessons + lesson);
            }
            return moments;
        }
    }

    protected override bool IsTaught => true;

    private static Client.Guide? Current => GuideManager.CurrentGuide;

    [Theory]
    [MemberData(nameof(Moments))]
    public void Interrupted_lessons_can_be_completed(string what, int seed)
    {
        var (random, lesson) = (new Random(seed), (uint)(seed % Lessons + 1));
        EnterHall("Wick");
        for (var i = 1u; i < lesson; i++)
        {
            Until(() => Current?.Id == i);
            GuideManager.Instance.SkipCurrentGuide();
        }
        Until(() => Current?.Id == lesson);
        for (var i = random.Next(lesson == Lessons ? 60 : 900); i > 0 && Current?.Id == lesson; i--)
            GoOn();
        _newcomer.LetGo();

        Interruptions[what](random);
        Until(() => GoOn() && Current == null && HallState.IsInstanceActive && GuideManager.Instance.CheckGuideFinish(Lessons));
        Frames(5);
        Assert.False(UIGuideRoot.HasInstance || UIPortraitDialog.HasInstance || GameWorld.HasInstance);
    }

    private static void Leave()
    {
        WalkOver(Key.Escape);
        if (UIBattleSettings.IsVisable)
            Press("Set_Leave");
    }

    private static void WalkOverKeys(Random random)
    {
        Key[] keys = [Key.Escape, Key.Return, Key.Space, Key.Tab, Key.Q, Key.E, Key.R, Key.Z, Key.W, Key.A, Key.S, Key.D, Key.MouseRight];
        for (var i = 0; i < Presses; i++)
            WalkOver(random.GetItems(keys, 1)[0]);
        UIBattleSettings.DestroyInstance();
    }

    private static void WalkOver(Key key)
    {
        Keyboard.Press(key);
        Frames(2);
        Keyboard.Release(key);
        Frames(2);
    }

    private bool GoOn()
    {
        _newcomer.Follow(Current);
        PressOn();
        Frames(1);
        return true;
    }
}
