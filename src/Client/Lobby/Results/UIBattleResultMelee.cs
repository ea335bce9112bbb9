namespace Skirmish.Client;

/// <summary>The ranking of a free-for-all battle.</summary>
[ResourceConfig("UI/Hall/Result/UIBattleResultMelee")]
public sealed class UIBattleResultMelee : UIMenu<UIBattleResultMelee>
{
    public RowList PlayerItemRoot;

    private BattleEvalData _battle;

    public static void Show(BattleEvalData battle) => ShowPopup().InitResult(battle);

    private void InitResult(BattleEvalData battle)
    {
        _battle = battle;
        var camps = battle.Result.CampResult.Camp;
        PlayerItemRoot.Fill(
            camps.Where(camp => camp.PlayerStat.Count > 0).OrderBy(camp => camp.Rank),
            (PlayerScoreRankResultItem row, Msg.CSDTCampData camp) =>
                row.Init((int)camp.Rank + 1, camp.Rank < camps.Count / 2, camp.PlayerStat[0]));
    }

    [Control]
    private void OnClickWatch() => HallEvalState.Watch(_battle);

    [Control]
    private void OnClickShare() => UIShare.ShowBattle(_battle);
}
