namespace Skirmish.Client;

/// <summary>After a battle: how it went, and what it was good for.</summary>
[ResourceConfig("UI/Hall/UIHallResults")]
public sealed class UIHallResults : HallScreen<UIHallResults>
{
    public Label Outcome;
    public PreviewSlot Fighter;
    public Label Kills;
    public Label Assists;
    public Label Deaths;
    public RowList Awards;

    private Msg.PVPMODE _mode;

    public static void Open(Msg.CSNtfPvpStatus result) => ShowPopup().Show(result);

    private void Show(Msg.CSNtfPvpStatus result)
    {
        var camps = result.CampResult.Camp;
        var camp = camps.FirstOrDefault(camp => camp.PlayerStat.Any(IsSelf)) ?? camps[0];
        var stat = camp.PlayerStat.FirstOrDefault(IsSelf) ?? camp.PlayerStat[0];
        _mode = result.Mode;
        Outcome.Text = Texts.Get(camp.WinType switch
        {
            Msg.WINTYPE.Win => "Battle_Won",
            Msg.WINTYPE.Draw => "Battle_Drawn",
            _ => "Battle_Lost",
        });
        Fighter.Show(stat.LastRoleId);
        (Kills.Text, Assists.Text, Deaths.Text) = ($"{stat.KillNum}", $"{stat.AssistKillNum}", $"{stat.DeathNum}");
        Awards.Fill(result.Award, (UIAwardItem view, Msg.Award award) => view.InitAward(award));
    }

    private static bool IsSelf(Msg.CSDTPvpPlayerStat stat) => stat.Id == SelfPlayerInfo.Instance.UserId;

    [Control]
    private void OnAgain()
    {
        // A team meets in its room first.
        if (!SelfPlayerInfo.Instance.TeamInfo.IsValid)
            MatchingInfo.ReqPvpMatch(_mode);
        GoBack();
    }
}
