namespace Skirmish.Battle;

/// <summary>The titles that players earn in a battle.</summary>
[AutoCreateSingleton]
public class PlayerTitleMgr : Singleton<PlayerTitleMgr>
{
    public Action? DataChangeDlg;

    /// <summary>Finds who earned what and gives it to the players.</summary>
    public void CalculateBattleList(List<BattleTeam> bt, GameMode mode) => throw new NotSupportedException("PlayerTitleMgr.CalculateBattleList");
    public PlayerBattleTitleBase? GetTitleBase(uint titleId) => throw new NotSupportedException("PlayerTitleMgr.GetTitleBase");
    public List<PlayerBattleTitleBase> GetAllTitleBase() => throw new NotSupportedException("PlayerTitleMgr.GetAllTitleBase");
    public void NotifyDataChange() => DataChangeDlg?.Invoke();
}
