using System.Collections;

namespace Skirmish.Client;

/// <summary>
/// Shows the area, the whole map, and the spawn area. In the player's first battle of this mode, the explanation is longer if all others
/// are bots.
/// </summary>
[GameMode(GameMode.CtrlArea)]
public sealed class GssCtrlArea : GameStartScenario
{
    private static readonly Vector2 TipOffset = new(0, -100);

    private List<SceneNode>? _hiddenNodes;

    private static bool NeedsExplanation =>
        BattleHost.Setup.RoundsPlayed(GameMode.CtrlArea) == 0
        && GameStuff.GameContext!.PlayerMgr.PlayerList.TrueForAll(
            player => player.IsComputer || player.UserId == BattleHost.Setup.UserId);

    protected override IEnumerator RunCoroutine()
    {
        var area = ((CtrlAreaModeContext)GameStuff.GameContext!).CtrlArea?.Entity;
        if (area != null)
            LookAt(area.Transform2D.Pos, 0, MediumView);
        yield return NeedsExplanation ? Introduce(area) : Show(area);

        LookAt(Map.GetCenterPos(), 0.5f, Map.Size.ToVector2() / 2);
        yield return Wait.Seconds(2);
        LookAtSpawnArea(0.5f);
        yield return Wait.Seconds(1.5f);
    }

    protected override void OnStop()
    {
        RevertHide();
        UIGuideTips.DestroyInstance();
        base.OnStop();
    }

    private static IEnumerator Show(Entity? area)
    {
        UIBattleFlyTips.Show(Texts.Get("GameTargetTips_2"), 3.5f);
        yield return Wait.Seconds(1.5f);
        Blink(area, 0.1f, 1.5f);
        yield return Wait.Seconds(2.5f);
    }

    private IEnumerator Introduce(Entity? area)
    {
        Blink(area, 0.2f, 3.5f);
        yield return Wait.Seconds(0.5f);
        UIGuideTips.Show(Pivot.Top, TipOffset, Texts.Get("Gss_CtrlArea_1"));
        yield return Wait.Seconds(4);
        UIGuideTips.DestroyInstance();
        yield return Wait.Seconds(0.5f);

        ShowBattleScreen(true);
        _hiddenNodes = UIBattle.Instance.HideAllExceptModeUI();
        UIBlinker.AddBlink(UIBattle.Instance.ModeRoot, 0.15f, 5);
        UIGuideTips.Show(Pivot.Top, TipOffset, Texts.Get("Gss_CtrlArea_2"));
        yield return Wait.Seconds(5.5f);

        RevertHide();
        ShowBattleScreen(false);
        UIGuideTips.DestroyInstance();
        yield return Wait.Seconds(0.25f);
    }

    private void RevertHide()
    {
        if (_hiddenNodes != null && UIBattle.HasInstance)
            UIBattle.Instance.RevertHide(_hiddenNodes);
        _hiddenNodes = null;
    }
}
