using System.Collections;

namespace Skirmish.Client;

/// <summary>Shows the whole map and highlights something on it.</summary>
/// <param name="target">Text key of the instruction.</param>
public abstract class GssOverview(string target) : GameStartScenario
{
    protected override IEnumerator RunCoroutine()
    {
        LookAt(Map.GetCenterPos(), 0, Map.Size.ToVector2() / 2);
        yield return Highlight();
        MoveCamera();
        yield return Wait.Seconds(0.5f);
    }

    protected abstract IEnumerator Highlight();

    protected virtual void MoveCamera() => LookAtSpawnArea(0.5f);

    protected void ShowInstruction(float seconds) => UIBattleFlyTips.Show(Texts.Get(target), seconds);
}
