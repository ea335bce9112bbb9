using Skirmish.Lobby;

namespace Skirmish.Players;

/// <summary>
/// Somebody who comes by day after day, fights a little, and takes what is offered. His game is the real one without a picture,
/// so what it knows of him can be compared with what the house knows. There is room for one in a program.
/// </summary>
public sealed class Regular : ILobbyLink, ILobbyUi, ILobbyNavigator, IDisposable
{
    private readonly House _house;
    private readonly LightPlayer _player;

    public Regular(House house, string name)
    {
        (LobbyHost.Link, LobbyHost.Ui, LobbyHost.Navigator) = (this, this, this);
        LobbyHost.Start();
        _house = house;
        _player = house.Enter(name);
        _player.Lobby.Received += Server.Receive;
        _player.Lobby.RegisterMsgCallback(this);
        SelfPlayerInfo.Instance.Login(_player.Account!);
        SelfPlayerInfo.Instance.BattleSettledCallback.Add(battle => LastBattle = battle);
        house.Run(0.1);
    }

    public bool InHall => true;
    public bool InRoom => false;

    /// <summary>What he was given, from the first day on.</summary>
    public List<Msg.Award> Got { get; } = [];

    /// <summary>Of that, the things that he had never had before: no money, and no second hat.</summary>
    public IEnumerable<Msg.Award> News => Got.Where(award => Item.Of(award).Id != 0).DistinctBy(award => (award.Type, Item.Of(award).Id));

    /// <summary>What he was told when something didn't go as he wished.</summary>
    public List<string> Tips { get; } = [];

    public Account Account => _house.Home.Store.Get<Account>(_player.Name);

    /// <summary>All that he has but medals, which are of a season.</summary>
    public string Belongings => string.Join(", ", Holding.Kinds.Where(kind => kind.Key != Msg.ITEMTYPE.Medal).OrderBy(kind => kind.Key)
        .Select(kind => $"{kind.Key} {string.Join(' ', Enumerable.Range(0, 20).Select(id => kind.Value.Count(id)).Distinct())}"));

    /// <summary>Ends his game, and begins it again.</summary>
    public void ComeBack()
    {
        _player.Leave();
        _player.SignIn(_house.Home);
        _house.Run(() => _player.Account != null);
        _house.Run(0.1);
    }

    /// <summary>The last battle as his game would show it.</summary>
    public BattleEvalData? LastBattle { get; private set; }

    public void Fight(bool won, Msg.PVPMODE mode = Msg.PVPMODE.Normal)
    {
        var deeds = new Msg.CSDTPvpPlayerStat
        {
            Id = _player.Name, Roles = { new Msg.CSDTRoleStat { Id = Account.Login.Role.Roles[0].Id, UseTime = 170 } },
            KillNum = 6, AssistKillNum = 5, MaxKillStreakNum = 3, SkillNum = 30, UltimateSkillNum = 4, TeamPlayerNum = 2,
            TotalOutputDamage = 12_000, TotalDamage = 9000, TotalCure = 900,
        };
        if (won)
            deeds.TitleIds[1] = 1;
        var camp = new Msg.CSDTCampData { Camp = 1, WinType = won ? Msg.WINTYPE.Win : Msg.WINTYPE.Fail, PlayerStat = { deeds } };
        var fight = Home.Fight.Of(_house.Home, mode, Msg.MAPTYPE.Flag, camp, deeds.Id, wasAway: false);
        var status = Settlement.Settle(_house.Home, deeds.Id, fight);
        status.CampResult = new() { Camp = { camp } };
        _house.Home.Find(deeds.Id)!.Push(status);
        _house.Run(0.1);
    }

    /// <summary>Presses every button that gives something, as long as there is one.</summary>
    public void TakeAll()
    {
        for (var before = -1; before != Got.Count;)
        {
            before = Got.Count;
            foreach (var wish in Offers().ToList())
                Ask(wish);
        }
    }

    /// <summary>Does it, and waits until the house has answered.</summary>
    public void Ask(Action wish)
    {
        wish();
        _house.Run(() => !Enum.GetValues<Msg.CSMsgID>().Any(Server.IsAsked));
    }

    public void Dispose()
    {
        _player.Lobby.Received -= Server.Receive;
        LobbyHost.Stop();
    }

    void ILobbyLink.Send(CSTcpMsg msg, Action noReply) => _player.Lobby.Send(msg, reply =>
    {
        if (reply == null)
            noReply();
    });

    void ILobbyUi.Lock(object key, float seconds) { }
    void ILobbyUi.Unlock(object key) { }
    void ILobbyUi.Tip(string text) => Tips.Add(text);
    void ILobbyUi.Show(Gains gains) => Got.AddRange(gains.Awards.Select(gain => gain.Award));
    void ILobbyNavigator.Enter(string state) { }

    // At once: letters and news follow on its heels.
    [CsTcpMsgCallback(Msg.CSMsgID.RspLogin)]
    private void FillIn(CSTcpMsg msg) => SelfPlayerInfo.Instance.Login(msg.Rsp.Login);

    [CsTcpMsgCallback(Msg.CSMsgID.NtfRankseasonEval)]
    private void LookBack(CSTcpMsg msg) => Server.Ask(new Msg.CSReqRankSeasonEval { Index = msg.Ntf.RankSeasonEval.Index });

    private static IEnumerable<Action> Offers()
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

        var feats = AchievementMgr.Instance;
        foreach (var feat in feats.AllGroupDatas.SelectMany(group => group.Items).Where(feat => feat.State == eAchiState.CanGet))
            yield return () => feats.ReqGetAchievementAward(feat.ID);
        foreach (var stage in feats.AllStageDatas.Where(stage => stage.State == eAchiState.CanGet))
            yield return () => feats.ReqGetAchiAward(stage.NeedStarCnt);

        foreach (var activity in ActivityMgr.Instance.GetAllDatas().Where(activity => activity.BaseData?.Tab != (uint)ActivityTab.Exchange))
        {
            foreach (var task in activity.Tasks.Where(task => task.State == eActTaskState.CanGet))
                yield return () => ActivityMgr.Instance.ReqGetAward(activity.Id, task.ID);
        }
    }
}
