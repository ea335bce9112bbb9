namespace Skirmish.Client;

/// <summary>A new level of the passport is celebrated wherever the player is between battles.</summary>
public sealed class PassportNews : LobbyNews
{
    public override void Listen() => BattlePassportMgr.Instance.LevelUpDlg.Add(UIPopupBPLvUp.ShowLvUp);
}
