using System.Collections;

namespace Skirmish.Client;

[GameMode(GameMode.Defense)]
public sealed class GesDefense : GameEndScenario
{
    protected override IEnumerator RunCoroutine() => UIBattleEndDefense.Show();

    protected override void OnStop()
    {
        UIBattleEndDefense.DestroyInstance();
        base.OnStop();
    }
}
