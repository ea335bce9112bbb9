namespace Skirmish.Lobby;

/// <content>Battle results, ranked seasons and mode preferences.</content>
public sealed partial class SelfPlayerInfo
{
    private const uint BotPortrait = 10000;

    /// <summary>Raised with the ranked season whose summary the player has not confirmed yet; 0 if none.</summary>
    public readonly Signal<uint> RankSeasonEvalCallback = new();

    /// <summary>Raised when the rewards of a battle have been added, and can be shown.</summary>
    public readonly Signal<BattleEvalData> BattleSettledCallback = new();

    public uint ToEvalRankSeason { get; private set; }

    /// <summary>The player has left a battle that is still running. Any attempt to play leads back to it.</summary>
    public bool HasLeftBattle { get; set; }

    /// <param name="sets">True for each kind of battle that the player does not want to be matched for.</param>
    public void ReqSetModePreference(IReadOnlyDictionary<int, bool> sets)
    {
        var request = new Msg.CSReqSetMapTypeUnlike();
        foreach (var (mode, unlike) in sets)
            request.MapTypeUnlike[mode] = unlike;
        Server.RequestAndWait(request, refused: _ => "MP_Set_Failed");
    }

    public void ReqRankSeasonEval(uint season, Action<Msg.CSRspRankSeasonEval?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqRankSeasonEval { Index = season }, callback, refused: _ =>
        {
            // The server has no summary any more, so the client must not request it again.
            ToEvalRankSeason = 0;
            return null;
        });

    /// <summary>Stores the role that the player used last, as the server does. Ignores roles that the player does not own.</summary>
    internal void SetLastRole(uint role)
    {
        if (RoleDataMgr.Instance.HasRole(role))
            PlayerInfo.SetLastRole(role);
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

    // Status 0 means that the battle is still running. The client then joins it again, so it no longer counts as left.
    [OnMessage]
    private void NtfPvpStatus(Msg.CSNtfPvpStatus status)
    {
        HasLeftBattle = false;
        if (status.Status == 0)
            return;
        var battle = status.CampResult is { Camp.Count: > 0 } ? CreateEvalData(status) : null;
        FirstWin &= battle is not { IsFirstWin: true };
        if (status.Stat != null)
            PlayerInfo.FillStat(status.Stat);
        SetAttrValue(PlayerAttrType.Level, status.Lvl);
        SetAttrValue(PlayerAttrType.Exp, status.CrystalWholeExp);
        PlayerInfo.NotifyChange();
        if (battle == null)
            return;
        BattleSettledCallback.Raise(battle);
    }

    // Called before the result is applied, so that the previous state can be shown.
    private BattleEvalData CreateEvalData(Msg.CSNtfPvpStatus status)
    {
        // The server has no names for bots. They are named after their fighter, in the player's language.
        foreach (var stat in status.CampResult.Camp.SelectMany(camp => camp.PlayerStat))
            if (RobotId.Is(stat.Id))
            {
                stat.UsrName = Texts.Get(stat.LastRoleId > 0 ? $"Entity_{stat.LastRoleId}_Name" : "Computer");
                stat.HeadPic = BotPortrait;
            }

        var won = status.CampResult.Camp.Any(camp => camp.WinType == Msg.WINTYPE.Win && camp.PlayerStat.Any(BattleEvalData.IsSelf));
        var countsAsFirstWin = status.Mode.IsThreeAgainstThree && !status.IsHook;

        // If possible, calculated from the message and not from PlayerInfo: a new season may have changed the score since the battle.
        var score = status.Stat == null ? PlayerInfo.MedalCount
            : (uint)(status.Stat.MMR - status.MMRChangeOne - status.MMRCupAdd - status.MMRAward);
        var dan = DanDataMgr.Instance.GetDanLvlByScore(score);
        return new(status, (uint)GetAttrValue(PlayerAttrType.Level), dan, score, FirstWin && won && countsAsFirstWin);
    }
}
