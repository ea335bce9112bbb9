using System.Collections;
using System.Runtime.CompilerServices;
using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>
/// Somebody who plays for a minute, to see that the game does: he gives his name, stands in the hall, is in one battle, reads its
/// result and goes.
/// </summary>
public sealed class Visitor : Component
{
    // Seconds. Nothing takes longer than loading a battle on a slow machine.
    private const double Patience = 120;
    private const float TimeInBattle = 10;

    public static void Enter()
    {
        // He knows the game.
        GuideManager.DestroyInstance();
        HallMainState.DontShowPopups = true;
        new SceneNode("Visitor").Add<Visitor>();
    }

    protected override void OnStart() => StartRoutine(Leave(Visit()));

    private static IEnumerator Leave(IEnumerator visit)
    {
        try
        {
            yield return visit;
        }
        finally
        {
            Display.Window!.Close();
        }
    }

    private static IEnumerator Visit()
    {
        // Whoever has been here before is known already.
        yield return Press("Hall_Enter", until: () => UISetUserName.HasInstance || UIHallMain.HasInstance);
        if (UISetUserName.HasInstance)
            UISetUserName.Instance.NameInput.Text = "Visitor";
        yield return Press("Hall_Enter", until: () => UIHallMain.HasInstance);

        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeMain);
        yield return Press("", until: () => GameStuff.GameContext is { Started: true });
        yield return Wait.Seconds(TimeInBattle);
        HomeHost.Instance.Home!.Battles.ForEach(battle => battle.EndNow());

        // The end of the battle says the same as its result.
        yield return Press("Result_On", until: () => UIBattleAwardExt.HasInstance);
        yield return Press("Hall_Back", until: () => UIHallMain.HasInstance && UIHallMain.Instance.SceneNode.Active);
    }

    /// <summary>Whatever has this text, again and again.</summary>
    private static IEnumerator Press(string text, Func<bool> until, [CallerArgumentExpression(nameof(until))] string what = "")
    {
        for (var end = Clock.RealTime + Patience; !until();)
        {
            if (Clock.RealTime > end)
                throw new TimeoutException($"A visitor waits in vain for {what}");
            var button = SceneNode.Roots.SelectMany(root => root.GetAllBelow<Label>())
                .FirstOrDefault(label => label.SceneNode.Active && label.Text != "" && label.Text == Texts.Get(text));
            if (button)
                Pointers.Click(button.SceneNode);
            yield return Wait.Seconds(1);
        }
    }
}
