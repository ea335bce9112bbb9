namespace Skirmish.Client;

/// <summary>Shows the fighter or outfit of a trial card after it was used.</summary>
public sealed class CardNotifier : LobbyNotifier
{
    public override void Listen() => BagDataMgr.Instance.UseExpCardDlg.Add(UIPopupUseGoods.Show);
}
