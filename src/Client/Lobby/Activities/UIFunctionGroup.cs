namespace Skirmish.Client;

/// <summary>A poll about new features. Players who have voted see the results.</summary>
[ResourceConfig("UI/Hall/Activity/UIFunctionGroup")]
public sealed class UIFunctionGroup : UIMenu<UIFunctionGroup>
{
    public RowList Functions;

    private static FunctionGroupMgr Polls => FunctionGroupMgr.Instance;

    protected override void Initialize()
    {
        this.Watch(RequestPoll, Polls.StateChangeDlg);
        this.Watch(RefreshPage, Polls.RefeshChangeDlg);
    }

    protected override void Uninitialize() => Polls.StateChangeDlg.Raise();

    private void RequestPoll()
    {
        if (Polls.IsShowFunctionGroup())
        {
            Polls.ReqGetLikeFunction();
            return;
        }
        UIPopupTips.ShowLocalized("FunctionGroup_Failure");
        Close();
    }

    private void RefreshPage()
    {
        var group = Polls.GetFunctionGroupData();
        Functions.Fill(group?.FunctionList ?? [], (UIFunctionGroupItem row, Msg.CSDTFunction function) =>
            row.Init(function, isShowRes: !Polls.IsShowRedPoint(), () => Like(group!, function)));
    }

    private static void Like(FunctionGroupData group, Msg.CSDTFunction function)
    {
        Polls.ReqLikeNewFunction(group.GroupId, function.Id);
        if (!group.IsShow)
            UIPopupTips.ShowLocalized("FunctionGroup_Failure");
    }
}
