using System.Collections;

namespace Skirmish.Client;

/// <summary>The whole map at once, and what matters on it.</summary>
/// <param name="target">The key of the sentence that says what to do.</param>
public abstract class GssOverview(string target) : GameStartScenario
{
    protected override IEnumerator RunCoroutine()
    {
        LookAt(Map.GetCenterPos(), 0, Map.Size.ToVector2() / 2);
        yield return ShowWhatMatters();
        ComeNearer();
        yield return Wait.Seconds(0.5f);
    }

    protected abstract IEnumerator ShowWhatMatters();

    protected virtual void ComeNearer() => LookHome(0.5f);

    protected void Tell(float seconds) => UIBattleFlyTips.Show(Texts.Get(target), seconds);
}
