namespace Skirmish.Client;

/// <summary>A poll about what the game should get next. Who has voted sees how others did.</summary>
[ResourceConfig("UI/Hall/Activity/UIFunctionGroup")]
public sealed class UIFunctionGroup : UIMenu<UIFunctionGroup>
{
    public RowList Functions;

    private static FunctionGroupMgr Mgr => FunctionGroupMgr.Instance;

    protected override void Initialize()
    {
        Mgr.ReqGetLikeFunction();
        this.Watch(RefreshPage, Mgr.RefeshChangeDlg, Mgr.StateChangeDlg);
    }

    protected override void Uninitialize() => Mgr.StateChangeDlg.Raise();

    private void RefreshPage()
    {
        var group = Mgr.GetFunctionGroupData();
        Functions.Fill(group?.FunctionList ?? [], (UIFunctionGroupItem row, Msg.CSDTFunction function) =>
            row.Init(function, isShowRes: !Mgr.IsShowRedPoint(), () => Like(group!, function)));
    }

    private static void Like(FunctionGroupData group, Msg.CSDTFunction function)
    {
        Mgr.ReqLikeNewFunction(group.GroupId, function.Id);
        if (!group.IsShow)
            UIPopupTips.ShowLocalized("FunctionGroup_Failure");
    }
}
