namespace Skirmish.Client;

/// <summary>One side of a battle that is over: how far it came, and everybody in it.</summary>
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
