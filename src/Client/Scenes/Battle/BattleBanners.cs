using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The banners of a battle, for two seconds each.</summary>
public sealed class BattleBanners : Showcase
{
    private const float SecondsEach = 2;

    private SampleBattle _battle;
    private Action[] _banners;
    private int _next;

    protected override void OnCreate()
    {
        new SceneNode("Camera", SceneNode).Add<Camera>().Background = new(0.45f, 0.5f, 0.42f);
        _battle = new();
        _banners =
        [
            UIBattleStartCountdown.CreateInstance,
            () => UIBattleFlyTips.Show(Texts.Get("OneMiniteLeft"), 1),
            () => UIBattleEventTips.Show(_battle.Players[1], Texts.Get("BattleEvent_10_3", Texts.Get("Entity_401_Name"))),
            () => UIBattleEventTips2.Show(2, Texts.Get("BattleEvent_5_2")),
            () => UIPopupTips.Show(Texts.Get("Tips_8")),
            UIBattleEndWin.CreateInstance,
            UIBattleEndLose.CreateInstance,
            UIBattleEndDraw.CreateInstance,
            () => UIBattleSettings.ShowPopup(),
            UIWaitForServer.CreateInstance,
            UIBattleRecovery.CreateInstance,
            UIPlayerStatistics.CreateInstance,
            () => UIModeDesc.Show([GameMode.Kill, GameMode.Flag], GameStuff.HostCamp),
        ];
        Delay(ShowNext, 0, every: SecondsEach);
    }

    protected override void OnUpdate() => _battle.Advance(Clock.DeltaTime);

    protected override void OnDestroy()
    {
        UIMenuManager.CloseAll();
        _battle.End();
    }

    private void ShowNext()
    {
        UIMenuManager.CloseAll();
        _banners[_next++ % _banners.Length]();
    }
}
