using System.Collections;

namespace Skirmish.Client;

/// <summary>The end of a battle: the controls go, the result comes, and it is over when the player presses on.</summary>
[TypeRegister(typeof(GameEndScenario), ignoreThisType: true)]
public class GameEndScenario : Scenario
{
    private const int BeforeBanners = 61;

    public GameResultData ResultData { get; set; }

    /// <summary>The one made for the mode, or this plain one.</summary>
    public static GameEndScenario Create(GameMode mode) =>
        TypeFactory.CreateInstance(GameModeAttribute.Find<GameEndScenario>(mode)) as GameEndScenario ?? new();

    public static void HideBattleResultUI()
    {
        UIBattleEndWin.DestroyInstance();
        UIBattleEndLose.DestroyInstance();
        UIBattleEndDraw.DestroyInstance();
    }

    /// <summary>Shows the banner until the player presses on.</summary>
    protected static IEnumerator ShowBattleResultUI(uint winCamp) =>
        winCamp == 0 ? UIBattleEndDraw.Show()
        : winCamp == GameStuff.HostCamp ? UIBattleEndWin.Show()
        : UIBattleEndLose.Show();

    protected override void OnStart() => HideBattleUI();

    protected override IEnumerator RunCoroutine() => ShowBattleResultUI(ResultData.WinCamp);

    protected override void OnStop()
    {
        if (UIBattle.HasInstance)
            UIBattle.IsVisable = true;
        HideBattleResultUI();
    }

    /// <summary>Only the score stays, before the banner with the result.</summary>
    protected void HideBattleUI()
    {
        if (!UIBattle.HasInstance)
            return;
        UIBattle.Instance.HideAllExceptModeUI();
        foreach (var canvas in UIBattle.Instance.CanvasList)
            canvas.Order = BeforeBanners;
    }
}
