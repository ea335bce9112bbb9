namespace Skirmish.Lobby;

/// <summary>The passport of a season, which lasts a month. Medals raise its level, and each level has awards.</summary>
public sealed partial class BattlePassportMgr : Manager<BattlePassportMgr>
{
    /// <summary>Raised when all data were replaced, at a login or at the start of a season.</summary>
    public readonly Signal DataChgDlg = new();
    public readonly Signal<BPLvMedalChange> BPLvMedalChgDlg = new();
    public readonly Signal BPMedalChgDlg = new();
    public readonly Signal BPLvChgDlg = new();
    public readonly Signal BPHonourChgDlg = new();

    /// <summary>Raised when the purchase of the golden passport or of levels has unlocked awards.</summary>
    public readonly Signal UnlockStateDlg = new();

    /// <summary>Raised with the level whose award was collected.</summary>
    public readonly Signal<uint> LvDataChgDlg = new();

    /// <summary>Raised when screens should show a new level.</summary>
    public readonly Signal<BPLevelUp> LevelUpDlg = new();

    /// <summary>The end of the season: midnight by the server's clock.</summary>
    public DateTime EndDate
    {
        get
        {
            var today = ServerClock.Instance.GetSvrDateTime().Date;
            return today.AddDays(1 - today.Day).AddMonths(1);
        }
    }

    /// <summary>The levels of the current season, lowest first.</summary>
    public List<BattlePassportLvData> AllBPLvAwardDatas { get; private set; } = [];
    public List<BattlePassportLvData> AllLvAwardDatas => AllBPLvAwardDatas;

    /// <summary>The levels that have a fighter or an outfit as an award, by its ID.</summary>
    public Dictionary<uint, uint> LvAwdsRoleSkinIds { get; } = [];

    /// <summary>True if the player owns the golden passport, which unlocks more awards.</summary>
    public bool IsHonour
    {
        get;
        internal set
        {
            if (field == value)
                return;
            field = value;
            UpdateLvAwardState();
            BPHonourChgDlg.Raise();
        }
    }

    public uint CurLv
    {
        get;
        internal set
        {
            if (field == value)
                return;
            field = value;
            UpdateLvAwardState();
            BPLvChgDlg.Raise();
        }
    }

    /// <summary>Medals towards the next level.</summary>
    public uint CurMedalCnt { get; internal set; }

    /// <summary>Medals beyond the highest level, which can be spent in the passport's shop.</summary>
    public uint TradeMedal { get; internal set; }

    /// <summary>The level before the last change.</summary>
    public uint PreLv
    {
        get => field == 0 ? field = CurLv : field;
        private set;
    }
    public uint PreMedalCnt { get; private set; }
    public uint FinalLv { get; private set; }
    public uint FinalMedalCnt { get; private set; }

    /// <summary>The level has risen, but this has not been shown yet.</summary>
    public bool IsBPLvChange { get; set; }

    /// <summary>The change to show if <see cref="IsBPLvChange"/> is set.</summary>
    public BPLevelUp LevelUp => new(PreLv, Math.Max(CurLv, FinalLv));

    public uint MaxLv => AllBPLvAwardDatas.LastOrDefault()?.Lv ?? 0;
    public bool IsMaxBPLv => MaxLv > 0 && CurLv >= MaxLv;
    public uint CanBuyMaxLv => MaxLv > CurLv ? Math.Min(MaxLv - CurLv, 10_000) : 0;
    public BattlePassportLvData? CurShowData => GetBPLvData(CurLv) ?? AllBPLvAwardDatas.FirstOrDefault();

    public override void Initialize()
    {
        base.Initialize();
        ItemStorage.Register(Msg.ITEMTYPE.Medal, _ => CurMedalCnt + TradeMedal, medals => AddMedalCnt((uint)medals.Count));
        SelfPlayerInfo.Instance.PassDayCallback.Add(OnPassDay);
        SelfPlayerInfo.Instance.PassMonthCallback.Add(BeginSeason);
    }

    public BattlePassportLvData? GetBPLvData(uint lv) => AllBPLvAwardDatas.Find(data => data.Lv == lv);

    public BattlePassportLvData? GetBattlePassportData(uint lv) => GetBPLvData(lv);

    /// <summary>The level that the player would reach with this number of additional medals.</summary>
    public uint CanLvUpMaxLv(uint medalCnt) => PassportRules.LevelUp(CurLv, CurMedalCnt + medalCnt, MaxLv).Level;

    /// <param name="bAll">If false, only the first level with awards to collect is counted.</param>
    public int GetLvAwardsCnt(bool bAll) => bAll
        ? AllBPLvAwardDatas.Sum(level => level.CanGetAwdsCnt)
        : AllBPLvAwardDatas.Find(level => level.CanGetAwdsCnt > 0)?.CanGetAwdsCnt ?? 0;

    /// <summary>The level that the page of awards shows first.</summary>
    public uint GetSkipTagertLv() => AllBPLvAwardDatas.Find(level => level.CanGetAwdsCnt > 0)?.Lv ?? CurLv;

    /// <summary>
    /// The level that has the portrait as an award, and whether it requires the golden passport. Level 0 if there is none.
    /// </summary>
    public (bool IsHonour, uint Lv) GetDataByPortraitId(uint portraitId) => FindAward(Msg.ITEMTYPE.HeadPic, portraitId);

    public (bool IsHonour, uint Lv) GetDataByPicFrameId(uint picFrameId) => FindAward(Msg.ITEMTYPE.HeadPicFrame, picFrameId);

    public bool IsLvAwds(uint roleSkinId) => LvAwdsRoleSkinIds.ContainsKey(roleSkinId);

    public uint GetLvAwdsLvByRoleSkinIs(uint roleSkinId) => LvAwdsRoleSkinIds.GetValueOrDefault(roleSkinId);

    public void NotifyBPMedalChange() => BPMedalChgDlg.Raise();

    public void ReqGetBPLvAward(uint lv, bool isHonour) =>
        Server.RequestAndWait(new Msg.CSReqGetBattleStageLevelAward { Level = lv, IsCharge = isHonour });

    /// <summary>Replaces all data by those from the server.</summary>
    public void InitByLogin(Msg.CSDTBattleStage? data)
    {
        if (data == null)
            return;

        var season = Tables.GetSeasonAt(ServerClock.Instance.GetSvrDateTime());
        AllBPLvAwardDatas =
            [.. Tables.GetPassportAwards(season).OrderBy(row => row.Lvl).Select(row => new BattlePassportLvData(row))];
        IndexRolesAndSkins();
        foreach (var lv in data.AwardLevels)
            GetBPLvData(lv)?.UpdateAwdState(false, eBPLvAwdsState.Got);
        foreach (var lv in data.ChargeAwardLevels)
            GetBPLvData(lv)?.UpdateAwdState(true, eBPLvAwdsState.Got);

        (BPBuyType, TradeMedal, CurMedalCnt) = (data.BattleStageCardBuyType, data.TradeMedal, data.Medal);
        (IsHonour, CurLv) = (data.UnLocked, data.Lvl);
        (PreLv, PreMedalCnt, IsBPLvChange) = (data.Lvl, data.Medal, false);
        (FinalLv, FinalMedalCnt) = (data.Lvl, data.Medal);
        UpdateLvAwardState();
        FillTasks(data);
        UpdateDiscountDates();
        DataChgDlg.Raise();
    }

    public void UpdateLvAwardState()
    {
        foreach (var level in AllBPLvAwardDatas)
            level.Update(CurLv, IsHonour);
    }

    /// <summary>
    /// Applies the level that the server has announced. Called after it was shown: until then a reply with the same medals may arrive, and
    /// they must not count twice.
    /// </summary>
    public void ApplyAnnouncedLevel()
    {
        if (FinalLv <= CurLv)
            return;
        (CurMedalCnt, CurLv) = (FinalMedalCnt, FinalLv);
        NotifyBPMedalChange();
    }

    internal void AddMedalCnt(uint medalCnt)
    {
        var (lv, medals) = (CurLv, CurMedalCnt);
        (var newLevel, CurMedalCnt, var surplus) = PassportRules.LevelUp(lv, medals + medalCnt, MaxLv);
        TradeMedal += surplus;

        // If the previous rise has not been shown yet, both are shown as one.
        if (newLevel != lv && !IsBPLvChange)
            (PreLv, PreMedalCnt, IsBPLvChange) = (lv, medals, true);
        CurLv = newLevel;
        NotifyBPMedalChange();
    }

    // The server sends the tasks of the new season one by one.
    private void BeginSeason(Msg.CSNtfPassMonthBody month) => InitByLogin(PassportRules.Begin(
        new() { TradeMedal = TradeMedal, BattleStageCardBuyType = BPBuyType }, ServerClock.Instance.GetSvrTime()));

    private void IndexRolesAndSkins()
    {
        LvAwdsRoleSkinIds.Clear();
        foreach (var level in AllBPLvAwardDatas)
        {
            foreach (var award in level.BaseData.Awards.Concat(level.BaseData.ChargeAwards))
            {
                if (award.Type is Msg.ITEMTYPE.Role or Msg.ITEMTYPE.Skin)
                    LvAwdsRoleSkinIds.TryAdd((uint)Item.Of(award).Id, level.Lv);
            }
        }
    }

    private (bool IsHonour, uint Lv) FindAward(Msg.ITEMTYPE type, uint id) =>
    (
        from level in AllBPLvAwardDatas
        from track in new[] { (IsHonour: false, level.BaseData.Awards), (IsHonour: true, Awards: level.BaseData.ChargeAwards) }
        where track.Awards.Any(award => award.Type == type && Item.Of(award).Id == id)
        select (track.IsHonour, level.Lv)
    ).FirstOrDefault();

    [AtLogin(LoginStep.BattlePassport)]
    private void FillByLogin(Msg.CSRspLogin login) => InitByLogin(login.BattleStage);

    [OnMessage]
    private void RspRankSeasonEval(Msg.CSRspRankSeasonEval rsp) => InitByLogin(rsp.BattleStage);

    [OnMessage]
    private void RspGetBPLvAward(Msg.CSRspGetBattleStageLevelAward rsp)
    {
        GetBPLvData(rsp.Level)?.UpdateAwdState(rsp.IsCharge, eBPLvAwdsState.Got);
        LvDataChgDlg.Raise(rsp.Level);
    }

    [OnMessage]
    private void NtfBPLvChange(Msg.CSNtfUpgradeBattleStage change)
    {
        // The medals themselves may already have been added from the message that contained them.
        if (change.Lvl <= CurLv)
            return;
        if (!IsBPLvChange)
            (PreLv, PreMedalCnt, IsBPLvChange) = (CurLv, CurMedalCnt, true);
        (FinalLv, FinalMedalCnt) = (change.Lvl, change.Medal);
        BPLvMedalChgDlg.Raise(new(PreLv, FinalLv, PreMedalCnt, FinalMedalCnt));
    }
}
