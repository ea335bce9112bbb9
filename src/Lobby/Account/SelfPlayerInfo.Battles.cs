namespace Skirmish.Lobby;

/// <content>How the player fares in battles, from season to season.</content>
public sealed partial class SelfPlayerInfo
{
    private const uint ComputerPortrait = 10000;

    /// <summary>The ranked season that he has not taken leave of yet; 0 for none.</summary>
    public readonly Signal<uint> RankSeasonEvalCallback = new();

    /// <summary>What a battle brought is his, and can be shown.</summary>
    public readonly Signal<BattleEvalData> BattleSettledCallback = new();

    public uint ToEvalRankSeason { get; private set; }

    /// <summary>He has walked out of a battle that goes on without him. Whatever he wants to play leads back to it.</summary>
    public bool HasLeftBattle { get; set; }

    /// <param name="sets">Kinds of battle that he does not want to be sent to, and others that he wants again.</param>
    public void ReqSetModePreference(IReadOnlyDictionary<int, bool> sets)
    {
        var request = new Msg.CSReqSetMapTypeUnlike();
        foreach (var (mode, unlike) in sets)
            request.MapTypeUnlike[mode] = unlike;
        Server.AskAndWait(request, refused: _ => "MP_Set_Failed");
    }

    public void ReqRankSeasonEval(uint season, Action<Msg.CSRspRankSeasonEval?>? callback = null) =>
        Server.AskAndWait(new Msg.CSReqRankSeasonEval { Index = season }, callback);

    /// <summary>The server notes it, too. Whoever is only lent to him does not count.</summary>
    internal void TurnTo(uint role)
    {
        if (RoleDataMgr.Instance.HasRole(role))
            PlayerInfo.TurnTo(role);
    }

    [OnMessage]
    private void RspSetModePreference(Msg.CSRspSetMapTypeUnlike rsp)
    {
        foreach (var (mode, unlike) in rsp.MapTypeUnlike)
            PlayerInfo.UpdateUnlikeMode(mode, unlike);
        PlayerInfo.NotifyChange();
        LobbyHost.Ui.Tip(Texts.Get("MP_Set_Success"));
    }

    [OnMessage]
    private void NtfRankSeasonEval(Msg.CSNtfRankSeasonEval season)
    {
        ToEvalRankSeason = season.Index;
        RankSeasonEvalCallback.Raise(season.Index);
    }

    [OnMessage]
    private void RspRankSeasonEval(Msg.CSRspRankSeasonEval season)
    {
        ToEvalRankSeason = 0;
        PlayerInfo.EnterNewRankSeason(season);
        PlayerInfo.NotifyChange();
    }

    // A battle that still runs has no figures yet, and lets him in again.
    [OnMessage]
    private void NtfPvpStatus(Msg.CSNtfPvpStatus status)
    {
        HasLeftBattle = false;
        if (status.Stat == null)
            return;
        var battle = status.CampResult is { Camp.Count: > 0 } ? Describe(status) : null;
        FirstWin &= battle is not { IsFirstWin: true };
        PlayerInfo.FillStat(status.Stat);
        SetAttrValue(PlayerAttrType.Level, status.Lvl);
        SetAttrValue(PlayerAttrType.Exp, status.CrystalWholeExp);
        PlayerInfo.NotifyChange();
        if (battle == null)
            return;
        BattleSettledCallback.Raise(battle);
    }

    // Before anything of it is booked here, so that it can be shown how it was.
    private BattleEvalData Describe(Msg.CSNtfPvpStatus status)
    {
        // Computer players have no name on the server: they go by that of their fighter, in the language of who reads it.
        foreach (var stat in status.CampResult.Camp.SelectMany(camp => camp.PlayerStat))
            if (RobotId.Is(stat.Id))
                (stat.UsrName, stat.HeadPic) = (Texts.Get(stat.LastRoleId > 0 ? $"Entity_{stat.LastRoleId}_Name" : "Computer"), ComputerPortrait);

        var won = status.CampResult.Camp.Any(camp => camp.WinType == Msg.WINTYPE.Win && camp.PlayerStat.Any(BattleEvalData.IsSelf));
        var counts = status.Mode.IsThreeAgainstThree && !status.IsHook;

        // Where a new season has put him meanwhile is no doing of the battle.
        var score = (uint)(status.Stat.MMR - status.MMRChangeOne - status.MMRCupAdd - status.MMRAward);
        var step = DanDataMgr.Instance.GetDanLvlByScore(score);
        return new(status, (uint)GetAttrValue(PlayerAttrType.Level), step, score, FirstWin && won && counts);
    }
}
