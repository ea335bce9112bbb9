using System.Collections;

namespace Skirmish.Client;

/// <summary>Highlights all hens.</summary>
[GameMode(GameMode.RobHens)]
public sealed class GssRobHens() : GssOverview("GameTargetTips_15")
{
    protected override IEnumerator Highlight()
    {
        yield return Wait.Seconds(0.5f);
        BlinkHens();
        yield return Wait.Seconds(0.5f);
        ShowInstruction(2);
        yield return Wait.Seconds(4);
        BlinkHens();
    }

    private static void BlinkHens()
    {
        foreach (var hen in ((RobHensModeContext)GameStuff.GameContext!).HensList)
            Blink(hen.Value, 0.2f, 3.5f);
    }
}
