using System.Collections;

namespace Skirmish.Client;

/// <summary>Only shows the instruction, which stays visible while the battle begins.</summary>
public abstract class GssPlain(string target) : GameStartScenario
{
    protected override IEnumerator RunCoroutine()
    {
        UIBattleFlyTips.Show(Texts.Get(target), 3);
        yield return Wait.Seconds(0.5f);
    }

    protected override void OnStop() => ShowBattleScreen(true);
}
