using System.Collections;

namespace Skirmish.Client;

/// <summary>Zooms out until the map fills the screen, and then shows the result.</summary>
public abstract class GesWholeMap : GameEndScenario
{
    protected override IEnumerator RunCoroutine()
    {
        var map = GameStuff.GameContext!.Map;
        LookAt(map.GetCenterPos(), 0.5f, FillScreen(map.Size.ToVector2() / 2));
        yield return Wait.Seconds(1.5f);
        BeforeResult();
        yield return ShowBattleResultUI(ResultData.WinCamp);
    }

    protected virtual void BeforeResult() { }

    // Returns only the half extent that limits the view. The camera calculates the other one from the aspect ratio of the window.
    private static Vector2 FillScreen(Vector2 halfSize) =>
        Display.Size.X / Display.Size.Y > halfSize.X / halfSize.Y ? halfSize with { Y = 0 } : halfSize with { X = 0 };
}
