using System.Collections;

namespace Skirmish.Client;

/// <summary>
/// Runs at the end of a battle: hides the controls and shows the result until the player continues. Subclasses have the prefix <c>Ges</c>.
/// </summary>
[TypeRegister(typeof(GameEndScenario), ignoreThisType: true)]
public class GameEndScenario : Scenario
{
    private const int OrderAboveBanners = 61;

    public GameResultData ResultData { get; set; }

    /// <summary>Creates the scenario of the mode, or this default one if the mode has none.</summary>
    public static GameEndScenario Create(GameMode mode) =>
        TypeFactory.CreateInstance(GameModeAttribute.Find<GameEndScenario>(mode)) as GameEndScenario ?? new();

    public static void HideBattleResultUI()
    {
        UIBattleEndWin.DestroyInstance();
        UIBattleEndLose.DestroyInstance();
        UIBattleEndDraw.DestroyInstance();
    }

    /// <summary>Shows the banner until the player continues.</summary>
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

    /// <summary>Hides everything except for the score, which is then drawn in front of the result banner.</summary>
    protected void HideBattleUI()
    {
        if (!UIBattle.HasInstance)
            return;
        UIBattle.Instance.HideAllExceptModeUI();
        foreach (var canvas in UIBattle.Instance.CanvasList)
            canvas.Order = OrderAboveBanners;
    }
}
