namespace Skirmish.Client;

/// <summary>Shows what a trial card lends, when the player has used one.</summary>
public sealed class CardNews : LobbyNews
{
    public override void Listen() => BagDataMgr.Instance.UseExpCardDlg.Add(UIPopupUseGoods.Show);
}
