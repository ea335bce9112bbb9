using Skirmish.Lobby;

namespace Skirmish.Players;

/// <summary>
/// Somebody who comes by day after day, fights a little, and takes what is offered. His game is the real one without a picture,
/// so what it knows of him can be compared with what the house knows. There is room for one in a program.
/// </summary>
public class Regular : ILobbyLink, ILobbyUi, ILobbyNavigator, IDisposable
{
    public Regular(House house, string name)
    {
        (LobbyHost.Link, LobbyHost.Ui, LobbyHost.Navigator) = (this, this, this);
        LobbyHost.Start();
        House = house;
        Player = house.Enter(name);
        Player.Lobby.Received += Server.Receive;
        Player.Lobby.RegisterMsgCallback(this);
        SelfPlayerInfo.Instance.Login(Player.Account!);
        SelfPlayerInfo.Instance.BattleSettledCallback.Add(battle => LastBattle = battle);
        house.Run(0.1);
    }

    protected House House { get; }
    protected LightPlayer Player { get; }

    public bool InHall => true;

    /// <summary>On a season that is over, as soon as he hears of it.</summary>
    public bool LooksBack { get; init; } = true;

    /// <summary>What he was given, from the first day on.</summary>
    public List<Msg.Award> Got { get; } = [];

    /// <summary>Of that, the things that he had never had before: no money, and no second hat.</summary>
    public IEnumerable<Msg.Award> News => Got.Where(award => Item.Of(award).Id != 0).DistinctBy(award => (award.Type, Item.Of(award).Id));

    /// <summary>What he was told when something didn't go as he wished.</summary>
    public List<string> Tips { get; } = [];

    public Account Account => House.Home.Store.Get<Account>(Player.Name);

    /// <summary>All that his game believes him to have, but medals, which are of a season.</summary>
    public string Belongings => string.Join(", ", Things.Select(thing => $"{thing.Value} {thing.Key.Type} {thing.Key.Id}"));

    /// <summary>The same, to be counted.</summary>
    public static Dictionary<(Msg.ITEMTYPE Type, int Id), long> Things => (
        from kind in Holding.Kinds
        where kind.Key != Msg.ITEMTYPE.Medal
        orderby kind.Key
        from id in Ids(kind.Key)
        let count = kind.Value.Count(id)
        where count != 0
        select (Thing: (kind.Key, id), count)).ToDictionary(held => held.Thing, held => held.count);

    /// <summary>Ends his game, and begins it again.</summary>
    public void ComeBack()
    {
        Player.Leave();
        ComeIn();
    }

    /// <summary>Signs in again, as the game does by itself when the link was lost.</summary>
    public void ComeIn()
    {
        Player.SignIn(House.Home);
        House.Run(() => Player.Account != null);
        House.Run(0.1);
    }

    /// <summary>The last battle as his game would show it.</summary>
    public BattleEvalData? LastBattle { get; private set; }

    public void Fight(bool won, Msg.PVPMODE mode = Msg.PVPMODE.Normal)
    {
        var deeds = new Msg.CSDTPvpPlayerStat
        {
            Id = Player.Name, Roles = { new Msg.CSDTRoleStat { Id = Account.Login.Role.Roles[0].Id, UseTime = 170 } },
            KillNum = 6, AssistKillNum = 5, MaxKillStreakNum = 3, SkillNum = 30, UltimateSkillNum = 4, TeamPlayerNum = 2,
            TotalOutputDamage = 60_000, TotalDamage = 55_000, TotalCure = 900,
        };
        if (won)
            deeds.TitleIds[1] = 1;
        var camp = new Msg.CSDTCampData { Camp = 1, WinType = won ? Msg.WINTYPE.Win : Msg.WINTYPE.Fail, PlayerStat = { deeds } };
        var fight = Home.Fight.Of(House.Home, mode, Msg.MAPTYPE.Flag, camp, deeds.Id, wasAway: false);
        var status = Settlement.Settle(House.Home, deeds.Id, fight);
        status.CampResult = new() { Camp = { camp } };
        House.Home.Find(deeds.Id)!.Push(status);
        House.Run(0.1);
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
        House.Run(() => !Enum.GetValues<Msg.CSMsgID>().Any(Server.IsPending));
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
    void ILobbyUi.Tip(string text) => Tips.Add(text);
    void ILobbyUi.Show(Gains gains) => Got.AddRange(gains.Awards.Select(gain => gain.Award));
    void ILobbyNavigator.EnterRoom(Msg.PVPMODE mode) { }

    // At once: letters and news follow on its heels.
    [CsTcpMsgCallback(Msg.CSMsgID.RspLogin)]
    protected void FillIn(CSTcpMsg msg) => SelfPlayerInfo.Instance.Login(msg.Rsp.Login);

    [CsTcpMsgCallback(Msg.CSMsgID.NtfRankseasonEval)]
    protected void LookBack(CSTcpMsg msg)
    {
        if (LooksBack)
            Server.Ask(new Msg.CSReqRankSeasonEval { Index = msg.Ntf.RankSeasonEval.Index });
    }

    private static IEnumerable<int> Ids(Msg.ITEMTYPE type) => type switch
    {
        Msg.ITEMTYPE.Role => Tables.Roles.Datas.Select(role => (int)role.Id),
        Msg.ITEMTYPE.Skin => Tables.Skins.Dict.Keys.Select(id => (int)id),
        _ when Item.Of(new Msg.Award { Type = type, Para = { 1 } }).Id == 0 => [0],
        _ => Enumerable.Range(0, 40),
    };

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
