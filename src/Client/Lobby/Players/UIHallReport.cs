namespace Skirmish.Client;

/// <summary>Reports a player for their behaviour in a battle.</summary>
[ResourceConfig("UI/Hall/PlayerInfo/UIHallReport")]
public sealed class UIHallReport : UIMenu<UIHallReport>
{
    public Label TxtName;

    /// <summary>The reasons, in the order of <see cref="Msg.REPORTTYPE"/>.</summary>
    public Toggle[] Togs;
    public InputField IFMsg;
    public Button BtnReport;

    private static readonly HashSet<(uint Battle, string User)> Reported = [];

    private uint _battleId;
    private string _userId = "";
    private bool _isRobot;

    /// <summary>Each player can be reported once per battle.</summary>
    public static bool CanReport(uint battleId, string userId) => !Reported.Contains((battleId, userId));

    public static void ShowReport(uint battleId, Msg.CSDTPvpPlayerStat player)
    {
        var form = ShowPopup();
        form._battleId = battleId;
        form._userId = player.Id;
        form._isRobot = player.IsRobot;
        form.TxtName.Text = player.UsrName;
    }

    protected override void Initialize()
    {
        foreach (var toggle in Togs)
            toggle.Change.Add(() => BtnReport.Interactable = Togs.Any(other => other.Value));
        BtnReport.Interactable = false;
    }

    [Control]
    private void OnClickReport()
    {
        var type = Array.FindIndex(Togs, toggle => toggle.Value) + 1;
        StatisticHost.RecordCustom("ClientReport", new()
        {
            ["pvpId"] = _battleId, ["reporter"] = SelfPlayerInfo.Instance.UserId, ["target"] = _userId, ["type"] = type,
            ["content"] = IFMsg.Text, ["isRobot"] = _isRobot ? 1 : 0,
        });
        // Reports about bots are not sent to the server.
        if (_isRobot)
            OnReported();
        else
            Server.RequestAndWait(
                new Msg.CSReqReport { PvpId = _battleId, Id = _userId, Content = IFMsg.Text, Type = (Msg.REPORTTYPE)type },
                isSent =>
                {
                    if (isSent)
                        OnReported();
                });
    }

    private void OnReported()
    {
        Reported.Add((_battleId, _userId));
        if (!this)
            return;
        UIPopupTips.ShowLocalized("Report_Prompt");
        Close();
    }
}
