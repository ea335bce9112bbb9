namespace Skirmish.Client;

/// <summary>The weekly clan chest. Wins of members raise its level. Members can open it in the following week.</summary>
[ResourceConfig("UI/Hall/Corps/UIHallCorpsBox")]
public sealed class UIHallCorpsBox : Component
{
    private static readonly Color Unreached = new(0.35f, 0.3f, 0.26f);

    public SceneNode ObjThisWeek;
    public UIChestIcon Box;
    public Label TxtBoxLvl;
    public Slider SldBoxProgress;
    public Label TxtBoxProgress;

    /// <summary>The contents at the next level.</summary>
    public SceneNode ObjNextLvlAward;
    public Label TxtNextLvlAwardCnt;
    public SceneNode ObjNoNextLvl;

    public SceneNode ObjLastWeek;
    public UIChestIcon AwardBox;
    public Label TxtAwardBoxLvl;

    public MeasuredList MemProgressRoot;

    private static CorpsManager Clan => CorpsManager.Instance;

    protected override void OnCreate()
    {
        this.Watch(RefreshBox, Clan.UpdateCallback);
        this.Watch(RefreshMembers, Clan.UpdateCallback);
        MemProgressRoot.JumpTo(Math.Max(0, SortMembers().FindIndex(member => member.Id == SelfPlayerInfo.Instance.UserId) - 2));
    }

    private static List<CorpsMemberInfo> SortMembers() => [.. Clan.MemberList.OrderByDescending(member => member.WeekContribution)];

    private void RefreshMembers() =>
        MemProgressRoot.Fill(SortMembers(), (UICorpsMemberItem row, CorpsMemberInfo member) => row.Init(member));

    private void RefreshBox()
    {
        var last = Tables.GetCorpsBox(Clan.WeekBoxAwardLevel);
        ObjLastWeek.SetActive(last != null);
        ObjThisWeek.SetActive(last == null);
        if (last == null)
        {
            RefreshThisWeek();
            return;
        }
        AwardBox.Init(last.BoxId, Clan.ReqRecvWeekAward, opened: false);
        TxtAwardBoxLvl.Text = $"{last.Level}/{CorpsManager.MaxBoxLevel}";
    }

    private void RefreshThisWeek()
    {
        var reached = Tables.GetBoxDataByWinCnt(Clan.WeekWinCnt);
        var next = Tables.GetNextBoxDataByWinCnt(Clan.WeekWinCnt, out var countedWins);
        if ((reached ?? next) is not { } shown)
            return;
        Box.Init(shown.BoxId, () => UIPopupChest.Show(shown.BoxId), opened: false);
        Box.Icon.Color = reached == null ? Unreached : Color.White;
        TxtBoxLvl.Text = $"{reached?.Level ?? 0}/{CorpsManager.MaxBoxLevel}";
        TxtBoxProgress.Text = next == null ? "MAX" : $"{countedWins}/{next.WinCount}";
        SldBoxProgress.Value = next == null ? 1 : (float)countedWins / next.WinCount;
        ObjNextLvlAward.SetActive(next != null);
        ObjNoNextLvl.SetActive(next == null);
        if (next != null)
            TxtNextLvlAwardCnt.Text = Texts.Get("Corps_BoxNext", new ChestData(next.BoxId).RuneCount);
    }

    [Control] private void OnClickAwardBox() => Clan.ReqRecvWeekAward();
}
