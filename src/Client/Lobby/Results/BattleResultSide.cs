namespace Skirmish.Client;

/// <summary>One team in the battle result, with its score and its players.</summary>
public sealed class BattleResultSide : Component
{
    public Label TxtGoal;
    public Label TxtScore;
    public RowList Players;

    public void Show(BattleEvalData battle, Msg.CSDTCampData camp, BattleResultPage page)
    {
        (TxtGoal.Text, TxtScore.Text) = BattleScore.Describe(battle, camp);
        Players.Fill(camp.PlayerStat, (UIBattleResultItem row, Msg.CSDTPvpPlayerStat stat) => row.Show(stat, camp, page));
    }
}
