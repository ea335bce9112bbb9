namespace Skirmish.Client;

/// <summary>Shows who or what a trial card has brought.</summary>
public sealed class CardNews : LobbyNews
{
    public override void Listen() => BagDataMgr.Instance.UseExpCardDlg.Add(UIPopupUseGoods.Show);
}
