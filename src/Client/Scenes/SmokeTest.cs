using System.Collections;
using System.Runtime.CompilerServices;
using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A smoke test of the whole game: logs in, chooses a name, plays one battle, closes its results and quits.</summary>
public sealed class SmokeTest : Component
{
    // For each step. Loading a battle on a slow machine takes the longest.
    private const double TimeoutSeconds = 120;
    private const float BattleSeconds = 10;

    public static void Start()
    {
        // No tutorial.
        GuideManager.DestroyInstance();
        HallMainState.DontShowPopups = true;
        new SceneNode("SmokeTest").Add<SmokeTest>();
    }

    protected override void OnStart() => StartRoutine(QuitAfter(Run()));

    private static IEnumerator QuitAfter(IEnumerator test)
    {
        try
        {
            yield return test;
        }
        finally
        {
            Display.Window!.Close();
        }
    }

    private static IEnumerator Run()
    {
        yield return Click("Hall_Enter", until: () => UISetUserName.HasInstance);
        UISetUserName.Instance.NameInput.Text = "Visitor";
        yield return Click("Hall_Enter", until: () => UIHallMain.HasInstance);

        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeMain);
        yield return Click("", until: () => GameStuff.GameContext is { Started: true });
        yield return Wait.Seconds(BattleSeconds);
        ServerHost.Instance.Server!.Battles.ForEach(battle => battle.EndNow());

        // The button has the same text on the banner at the end of the battle and on the result screen.
        yield return Click("Result_On", until: () => UIBattleAwardExt.HasInstance);
        yield return Click("Hall_Back", until: () => UIHallMain.HasInstance && UIHallMain.Instance.SceneNode.Active);
    }

    /// <summary>Clicks the button with this text once per second, until the condition is met.</summary>
    private static IEnumerator Click(string text, Func<bool> until, [CallerArgumentExpression(nameof(until))] string what = "")
    {
        for (var end = Clock.RealTime + TimeoutSeconds; !until();)
        {
            if (Clock.RealTime > end)
                throw new TimeoutException($"Timeout while waiting for {what}");
            var button = SceneNode.Roots.SelectMany(root => root.GetAllBelow<Label>())
                .FirstOrDefault(label => label.SceneNode.Active && label.Text != "" && label.Text == Texts.Get(text));
            if (button)
                Pointers.Click(button.SceneNode);
            yield return Wait.Seconds(1);
        }
    }
}
