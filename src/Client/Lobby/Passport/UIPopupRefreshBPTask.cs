namespace Skirmish.Client;

/// <summary>Confirms the replacement of a task.</summary>
[ResourceConfig("UI/Hall/BattlePassport/UIPopupRefreshBPTask")]
public sealed class UIPopupRefreshBPTask : UIMenu<UIPopupRefreshBPTask>
{
    public UIBuyButton Fee;

    public static void ShowRefresh(uint taskId)
    {
        if (BattlePassportMgr.Instance.RefreshFee is not { } fee)
            return;
        ShowPopup().Fee.Show(fee, _ =>
        {
            BattlePassportMgr.Instance.ReqRefreshTask(taskId);
            DestroyInstance();
        });
    }
}
