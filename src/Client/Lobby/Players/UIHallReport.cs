namespace Skirmish.Client;

/// <summary>Somebody did in a battle what nobody should do.</summary>
[ResourceConfig("UI/Hall/PlayerInfo/UIHallReport")]
public sealed class UIHallReport : UIMenu<UIHallReport>
{
    public Label TxtName;

    /// <summary>What it was, in the order of <see cref="Msg.REPORTTYPE"/>.</summary>
    public Toggle[] Togs;
    public InputField IFMsg;
    public Button BtnReport;

    private uint _battleId;
    private string _userId = "";

    public static void ShowReport(uint battleId, Msg.CSDTPvpPlayerStat player)
    {
        var form = ShowPopup();
        (form._battleId, form._userId, form.TxtName.Text) = (battleId, player.Id, player.UsrName);
    }

    protected override void Initialize()
    {
        base.Initialize();
        foreach (var toggle in Togs)
            toggle.Change.Add(() => BtnReport.Interactable = Togs.Any(other => other.Value));
        BtnReport.Interactable = false;
    }

    [Control]
    private void OnClickReport() => Server.AskAndWait(
        new Msg.CSReqReport
        {
            PvpId = _battleId, Id = _userId, Content = IFMsg.Text, Type = (Msg.REPORTTYPE)(Array.FindIndex(Togs, toggle => toggle.Value) + 1),
        },
        isTold =>
        {
            if (!isTold || !this)
                return;
            UIPopupTips.ShowLocalized("Report_Prompt");
            Close();
        });
}
