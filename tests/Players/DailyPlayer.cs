using Skirmish.Lobby;

namespace Skirmish.Players;

/// <summary>
/// A player who returns every day, plays some battles and claims all rewards. Uses the real lobby classes without graphics, so that the
/// client's data can be compared with the server's. These are singletons, so only one instance can exist at a time.
/// </summary>
public class DailyPlayer : ILobbyLink, ILobbyUi, ILobbyNavigator, IDisposable
{
    public DailyPlayer(TestHost host, string name)
    {
        (LobbyHost.Link, LobbyHost.Ui, LobbyHost.Navigator) = (this, this, this);
        LobbyHost.Start();
        Host = host;
        Player = host.LogIn(name);
        Player.Lobby.Received += Server.Receive;
        Player.Lobby.RegisterMsgCallback(this);
        SelfPlayerInfo.Instance.Login(Player.Account!);
        SelfPlayerInfo.Instance.BattleSettledCallback.Add(battle => LastBattle = battle);
        host.Run(0.1);
    }

    protected TestHost Host { get; }
    protected HeadlessPlayer Player { get; }

    public bool InHall => true;

    /// <summary>Requests the review of a finished season as soon as the server announces it.</summary>
    public bool ReviewsSeasons { get; init; } = true;

    /// <summary>All received awards.</summary>
    public List<Msg.Award> ReceivedAwards { get; } = [];

    /// <summary>The received items that the player did not have before, without currencies and duplicates.</summary>
    public IEnumerable<Msg.Award> NewItems =>
        ReceivedAwards.Where(award => Item.Of(award).Id != 0).DistinctBy(award => (award.Type, Item.Of(award).Id));

    /// <summary>All error messages that were shown.</summary>
    public List<string> ErrorMessages { get; } = [];

    public Account Account => Host.Server.Store.Get<Account>(Player.Name);

    /// <summary>Everything that the player owns according to the client, except medals, which are reset each season.</summary>
    public string Belongings => string.Join(", ", ItemCounts.Select(item => $"{item.Value} {item.Key.Type} {item.Key.Id}"));

    /// <summary>The number of each item that the player owns according to the client, except medals.</summary>
    public static Dictionary<(Msg.ITEMTYPE Type, int Id), long> ItemCounts => (
        from kind in ItemStorage.Kinds
        where kind.Key != Msg.ITEMTYPE.Medal
        orderby kind.Key
        from id in ItemIds(kind.Key)
        let count = kind.Value.Count(id)
        where count != 0
        select (Item: (kind.Key, id), count)).ToDictionary(entry => entry.Item, entry => entry.count);

    /// <summary>Restarts the client.</summary>
    public void RestartClient()
    {
        Player.Leave();
        LogInAgain();
    }

    /// <summary>Logs in again, as the game does after a lost connection.</summary>
    public void LogInAgain()
    {
        Player.LogIn(Host.Server);
        Host.Run(() => Player.Account != null);
        Host.Run(0.1);
    }

    /// <summary>The results of the last battle, as the game would show them.</summary>
    public BattleEvalData? LastBattle { get; private set; }

    public void Fight(bool won, Msg.PVPMODE mode = Msg.PVPMODE.Normal)
    {
        var stat = new Msg.CSDTPvpPlayerStat
        {
            Id = Player.Name, Roles = { new Msg.CSDTRoleStat { Id = Account.Login.Role.Roles[0].Id, UseTime = 170 } },
            KillNum = 6, AssistKillNum = 5, MaxKillStreakNum = 3, SkillNum = 30, UltimateSkillNum = 4, TeamPlayerNum = 2,
            TotalOutputDamage = 60_000, TotalDamage = 55_000, TotalCure = 900,
        };
        if (won)
            stat.TitleIds[1] = 1;
        var camp = new Msg.CSDTCampData { Camp = 1, WinType = won ? Msg.WINTYPE.Win : Msg.WINTYPE.Fail, PlayerStat = { stat } };
        var outcome = Backend.BattleOutcome.Of(Host.Server, mode, Msg.MAPTYPE.Flag, camp, stat.Id, wasAway: false);
        var status = Settlement.Settle(Host.Server, stat.Id, outcome);
        status.CampResult = new() { Camp = { camp } };
        Host.Server.Find(stat.Id)!.Push(status);
        Host.Run(0.1);
    }

    /// <summary>Claims all available rewards, until there are none left.</summary>
    public void ClaimAll()
    {
        for (var before = -1; before != ReceivedAwards.Count;)
        {
            before = ReceivedAwards.Count;
            foreach (var action in AvailableRewards().ToList())
                RunAndWait(action);
        }
    }

    /// <summary>Runs an action, and waits for the replies to all of its requests.</summary>
    public void RunAndWait(Action action)
    {
        action();
        Host.Run(() => !Enum.GetValues<Msg.CSMsgID>().Any(Server.IsPending));
    }

    public void Dispose()
    {
        Player.Lobby.Received -= Server.Receive;
        LobbyHost.Stop();
    }

    void ILobbyLink.Send(CSTcpMsg msg, Action noReply) => Player.Lobby.Send(msg, reply =>
    {
        if (reply == null)
            noReply();
    });

    void ILobbyUi.Lock(object key, float seconds) { }
    void ILobbyUi.Unlock(object key) { }
    void ILobbyUi.Tip(string text) => ErrorMessages.Add(text);
    void ILobbyUi.Show(Gains gains) => ReceivedAwards.AddRange(gains.Awards.Select(gain => gain.Award));
    void ILobbyNavigator.EnterRoom(Msg.PVPMODE mode) { }

    // Handled immediately, because the next messages already refer to this data.
    [CsTcpMsgCallback(Msg.CSMsgID.RspLogin)]
    protected void OnLogin(CSTcpMsg msg) => SelfPlayerInfo.Instance.Login(msg.Rsp.Login);

    [CsTcpMsgCallback(Msg.CSMsgID.NtfRankseasonEval)]
    protected void OnSeasonEnd(CSTcpMsg msg)
    {
        if (ReviewsSeasons)
            Server.Request(new Msg.CSReqRankSeasonEval { Index = msg.Ntf.RankSeasonEval.Index });
    }

    private static IEnumerable<int> ItemIds(Msg.ITEMTYPE type) => type switch
    {
        Msg.ITEMTYPE.Role => Tables.Roles.Datas.Select(role => (int)role.Id),
        Msg.ITEMTYPE.Skin => Tables.Skins.Dict.Keys.Select(id => (int)id),
        _ when Item.Of(new Msg.Award { Type = type, Para = { 1 } }).Id == 0 => [0],
        _ => Enumerable.Range(0, 40),
    };

    private static IEnumerable<Action> AvailableRewards()
    {
        var (tasks, logins, passport) = (TaskMgr.Instance, ContinuedLoginMgr.Instance, BattlePassportMgr.Instance);
        foreach (var task in tasks.TaskList.Where(task => task.CanGot))
            yield return () => tasks.ReqFinishTask(task.Id);
        foreach (var type in new[] { Msg.TASKBOXTYPE.Day, Msg.TASKBOXTYPE.Week })
        {
            foreach (var box in tasks.GetTaskBoxList(type)!.BoxList.Where(box => box.CanGet))
                yield return () => tasks.ReqGetBoxAward(type, box.Index);
        }

        for (var i = 0; i < logins.CLCount; i++)
        {
            if (logins.GetCLDataByIdx(i)!.Days is var days && logins.GetCLDataState(days) == eCLAwardState.CanGet)
                yield return () => logins.ReqGetDaysAward(days);
        }
        if (logins.HasWeekLoginAwardCanGet)
            yield return () => logins.ReqGetWLAAward();
        if (logins.HasMonthLoginAwardCanGet)
            yield return () => logins.ReqGetMLAAward();

        foreach (var task in passport.Tasks.Where(task => task.CanGot))
            yield return () => passport.ReqGetBPTaskAward(task.Id);
        foreach (var level in passport.AllBPLvAwardDatas.Where(level => level.BaseAwdState == eBPLvAwdsState.CanGet))
            yield return () => passport.ReqGetBPLvAward(level.Lv, isHonour: false);

        var achievements = AchievementMgr.Instance;
        foreach (var item in achievements.AllGroupDatas.SelectMany(group => group.Items).Where(item => item.State == eAchiState.CanGet))
            yield return () => achievements.ReqGetAchievementAward(item.ID);
        foreach (var stage in achievements.AllStageDatas.Where(stage => stage.State == eAchiState.CanGet))
            yield return () => achievements.ReqGetAchiAward(stage.NeedStarCnt);

        foreach (var activity in ActivityMgr.Instance.GetAllDatas().Where(activity => activity.BaseData?.Tab != (uint)ActivityTab.Exchange))
        {
            foreach (var task in activity.Tasks.Where(task => task.State == eActTaskState.CanGet))
                yield return () => ActivityMgr.Instance.ReqGetAward(activity.Id, task.ID);
        }
    }
}
