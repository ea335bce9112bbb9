/*
 * Builds the achievements and star stages from the tables, then keeps them in step with the
 * server. Login rebuilds everything and applies the saved progress; later messages change single
 * entries, and each of these handlers ends by raising DataChangeDlg. The request methods change no
 * state themselves: the award handlers do that when the reply arrives. Groups and the dictionary
 * share the same achievement objects, so a change made through one is visible in the other.
 * Achievements reached during play wait in a queue until TakeNewAchieve removes them.
 */
namespace Skirmish.Lobby;

/// <summary>The player's achievements, their stars, and the awards for a number of stars.</summary>
public sealed class AchievementMgr : Manager<AchievementMgr>
{
    public readonly Signal DataChangeDlg = new();

    // In the order of the table.
    private readonly Dictionary<uint, AchievementData> _achiDatasDic = [];
    /// <summary>
    /// Sorted by ID, so index 0 is the lowest one waiting.
    /// </summary>
    private readonly SortedList<uint, AchievementData> _newAchieves = [];

    public List<AchievementGroupData> AllGroupDatas { get; private set; } = [];

    /// <summary>Sorted by the number of stars that they require.</summary>
    public List<AchievementStageData> AllStageDatas { get; private set; } = [];

    /// <summary>Stars of the achievements that have been collected.</summary>
    public uint CurStarCnt { get; private set; }

    /// <summary>The last stage that has been reached; the first one if none has been.</summary>
    public AchievementStageData? CurStageData => GetStageData(CurStarCnt);

    public override void Initialize()
    {
        base.Initialize();
        Build();
    }

    /// <summary>
    /// Relies on the ascending order of the stages. With stages at 10, 20 and 30 stars, 25 stars
    /// give the stage at 20, and 5 stars fall back to the one at 10. Null only if there are no
    /// stages.
    /// </summary>
    public AchievementStageData? GetStageData(uint starCnt) =>
        AllStageDatas.FindLast(stage => stage.NeedStarCnt <= starCnt) ?? AllStageDatas.FirstOrDefault();

    /// <param name="nextData">The next stage to reach; the last one if all have been reached.</param>
    public AchievementStageData? GetCurNextStageData(out AchievementStageData? nextData) =>
        GetCurNextStageData(CurStarCnt, out nextData);

    public AchievementStageData? GetCurNextStageData(uint starCnt, out AchievementStageData? nextData)
    {
        // With stages at 10, 20 and 30 stars, 20 stars give the one at 30, because a stage that is
        // exactly reached no longer counts as next. 30 stars also give the one at 30, as the last.
        nextData = AllStageDatas.Find(stage => stage.NeedStarCnt > starCnt) ?? AllStageDatas.LastOrDefault();
        return GetStageData(starCnt);
    }

    public List<AchievementGroupData> GetGroupDatas(Msg.ACHIEVEMENTTYPE tp) => AllGroupDatas.FindAll(group => group.Type == tp);

    public AchievementGroupData? GetGroupData(uint gid) => AllGroupDatas.Find(group => group.Group == gid);

    /// <summary>Number of awards that can be collected.</summary>
    /// <param name="onlyAchi">Leaves out the awards for a number of stars.</param>
    public int GetAwardCnt(bool onlyAchi) =>
        _achiDatasDic.Values.Count(achievement => achievement.State == eAchiState.CanGet)
        + (onlyAchi ? 0 : GetAwardCnt(Msg.ACHIEVEMENTTYPE.AchievementNull));

    /// <param name="tp"><see cref="Msg.ACHIEVEMENTTYPE.AchievementNull"/> for the awards for stars.</param>
    public int GetAwardCnt(Msg.ACHIEVEMENTTYPE tp) => tp == Msg.ACHIEVEMENTTYPE.AchievementNull
        ? AllStageDatas.Count(stage => stage.State == eAchiState.CanGet)
        : _achiDatasDic.Values.Count(achievement => achievement.BaseData.Type == tp && achievement.State == eAchiState.CanGet);

    public AchievementStageData? GetStageDataByPortraitIdOrPicFrameId(Msg.ITEMTYPE type, uint pid) =>
        AllStageDatas.Find(stage => ContainsPicture(stage.BaseData.Awards, type, pid));

    public AchievementData? GetAchievementDataByPortraitIdOrPicFrameId(Msg.ITEMTYPE type, uint pid) =>
        _achiDatasDic.Values.FirstOrDefault(achievement => ContainsPicture(achievement.BaseData.Awards, type, pid));

    public void NotifyDataChange() => DataChangeDlg.Raise();

    public void ReqGetAchievementAward(uint id, Action<Msg.CSRspGetAchievementItemAward?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqGetAchievementItemAward { Id = id }, callback);

    public void ReqGetAchiAward(uint starCnt, Action<Msg.CSRspGetAchievementAward?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqGetAchievementAward { Star = starCnt }, callback);

    /// <summary>
    /// Removes and returns an achievement that was reached but not announced yet, the lowest ID first. Returns null if there is
    /// none.
    /// </summary>
    public AchievementData? TakeNewAchieve()
    {
        if (_newAchieves.Count == 0)
            return null;
        var achievement = _newAchieves.Values[0];
        _newAchieves.RemoveAt(0);
        return achievement;
    }

    /// <summary>
    /// The picture's ID is the first parameter of an award; awards without parameters never match.
    /// </summary>
    private static bool ContainsPicture(IEnumerable<Msg.Award> awards, Msg.ITEMTYPE type, uint id) =>
        awards.Any(award => award.Type == type && award.Para.Count > 0 && award.Para[0] == id);

    private void Build()
    {
        var groups = Tables.Achievements.Datas.GroupBy(row => row.Group);
        AllGroupDatas = [.. groups.Select(rows => new AchievementGroupData(rows.Key, rows))];
        _achiDatasDic.Clear();
        // Looks up the objects already created by the groups instead of creating new ones, so both
        // views share state. The lookups cannot fail, because the groups were made from these same
        // rows.
        foreach (var row in Tables.Achievements.Datas)
            _achiDatasDic[row.Id] = GetGroupData(row.Group)!.Items.Find(item => item.ID == row.Id)!;
        AllStageDatas = [.. Tables.AchievementAwards.Datas.OrderBy(row => row.Star).Select(row => new AchievementStageData(row))];
        // Queued entries belong to the objects that were just replaced.
        _newAchieves.Clear();
    }

    private void UpdateStars(uint stars)
    {
        CurStarCnt = stars;
        foreach (var stage in AllStageDatas)
            stage.Update(stars);
    }

    [AtLogin(LoginStep.Achievements)]
    private void InitByLogin(Msg.CSRspLogin login)
    {
        // New objects start as NotReach with no progress, so nothing remains from an earlier
        // login, and achievements that the server leaves out keep these values. References taken
        // before this point are no longer updated.
        Build();
        var data = login.Achievement ?? new();
        foreach (var item in data.Achievements)
            _achiDatasDic.GetValueOrDefault(item.Id)?.UpdateData(item);
        // Collected stages are identified by their required number of stars, and are marked before
        // UpdateStars passes the total to all stages.
        foreach (var stage in AllStageDatas.Where(stage => data.StarAwards.Contains(stage.NeedStarCnt)))
            stage.State = eAchiState.IsGot;
        UpdateStars(data.Star);
        DataChangeDlg.Raise();
    }

    [OnMessage]
    private void NtfAchievementProgress(Msg.CSNtfAchievementProgress progress)
    {
        if (_achiDatasDic.GetValueOrDefault(progress.Id) is { } achievement)
        {
            // Only the step from NotReach to CanGet is queued: with a target of 10, progress from
            // 9 to 10 is announced, but a repeated message with 10 is not. Progress applied at
            // login does not come through here and is not announced.
            var before = achievement.State;
            achievement.CurProg = progress.CurrAchievementProgress;
            if (before == eAchiState.NotReach && achievement.State == eAchiState.CanGet)
                _newAchieves.TryAdd(achievement.ID, achievement);
        }
        DataChangeDlg.Raise();
    }

    [OnMessage]
    private void RspGetAchievementAward(Msg.CSRspGetAchievementItemAward rsp)
    {
        _achiDatasDic.GetValueOrDefault(rsp.Id)?.State = eAchiState.IsGot;
        // The reply holds the stars gained, not the new total: 12 stars and a reply of 3 make 15.
        UpdateStars(CurStarCnt + rsp.Star);
        DataChangeDlg.Raise();
    }

    [OnMessage]
    private void RspGetAchiAward(Msg.CSRspGetAchievementAward rsp)
    {
        // Here the number of stars names the stage whose award was collected; the player's total
        // stays the same.
        AllStageDatas.Find(stage => stage.NeedStarCnt == rsp.Star)?.State = eAchiState.IsGot;
        DataChangeDlg.Raise();
    }
}
