namespace Skirmish.Client;

/// <summary>The summary of a past season, with the player's statistics and awards.</summary>
[ResourceConfig("UI/Hall/Rank/UIRankSeasonEval")]
public sealed class UIRankSeasonEval : UIMenu<UIRankSeasonEval>
{
    /// <summary>The part that is captured when sharing, and the buttons, which are hidden in the picture.</summary>
    public SceneNode Card, Tools;
    public Label TxtSeason;
    public Image DanIcon;
    public Label DanTxt;
    public PreviewSlot RoleNode;
    public RowList Figures;
    public SceneNode ObjAward;
    public RowList AwardRoot;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static PlayerInfo Player => Self.PlayerInfo;

    /// <summary>
    /// Shows the summary of the last season, if there is one to show. Without any ranked battle, the new season begins directly.
    /// </summary>
    public static void DoEval()
    {
        var season = Self.ToEvalRankSeason;
        if (season == 0 || IsVisable)
            return;
        if (Player.SeasonInfos.Find(info => info.Season == season) is { RoundCnt: > 0 } played)
            Show(played);
        else
            Self.ReqRankSeasonEval(season, ShowPassport);
    }

    public static void Show(PlayerRankSeasonInfo season) => ShowPopup().Init(season);

    private void Init(PlayerRankSeasonInfo season)
    {
        var dan = DanDataMgr.Instance.GetDanDataByScore(season.MaxMmr)!;
        TxtSeason.Text = Texts.Get("Season_Title", season.Season);
        DanIcon.Sprite = IconSpriteManager.Get(IconSpriteType.Dan, dan.DanLv);
        DanTxt.Text = dan.BaseData.Name;
        RoleNode.Show(Player.RankMostUsedRole != 0 ? Player.RankMostUsedRole : Self.PlayerInfo.FavouriteRole);
        Figures.Fill(FiguresOf(season), (UIKeyValue row, (string Name, string Value) figure) =>
            (row.Key.Text, row.Value.Text) = (Texts.Get(figure.Name), figure.Value));
        var awards = Tables.GetRankSeasonAward(season.Season, dan.DanLv) ?? [];
        ObjAward.SetActive(awards.Count > 0);
        AwardRoot.FillAwards(awards);
    }

    private static IEnumerable<(string Name, string Value)> FiguresOf(PlayerRankSeasonInfo season)
    {
        yield return ("Season_Rounds", $"{season.RoundCnt}");
        yield return ("Season_Wins", $"{season.WinRate:P0}");
        var (game, best) = Player.RankModeInfos.Index().Skip(1).MaxBy(game => game.Item.WinRate);
        if (best.WinRate > 0)
            yield return ("Season_Game", $"{Texts.Get($"GameMode_{game}")} · {best.WinRate:P0}");
        if (Player.RankMostUsedRole != 0)
            yield return ("Card_Favourite", DescribeFavourite());
        if (Player.RankMaxWinCombo > 1)
            yield return ("Season_Streak", $"{Player.RankMaxWinCombo}");
        if (Player.RankMvpCnt > 0)
            yield return ("Season_Mvp", $"{Player.RankMvpCnt}");
    }

    private static string DescribeFavourite()
    {
        var (name, seconds) = (Player.RankMostUsedRoleName, Player.RankMostUsedRoleTime);
        return seconds == 0 ? name : $"{name} · {Util.TimeToString(seconds, maxPart: 2, bSimple: true)}";
    }

    [Control]
    private void OnClickShare() => StartRoutine(PictureShare.Share(Card, Msg.SHAREDETAILTYPE.Common, Tools));

    /// <summary>
    /// Claims the awards. The popup stays open until the server has replied. If the reply was lost with the connection, the awards are
    /// already claimed, and the popup just closes.
    /// </summary>
    [Control]
    private void OnClickReceiveAward()
    {
        if (Self.ToEvalRankSeason == 0)
            Close();
        else
            Self.ReqRankSeasonEval(Self.ToEvalRankSeason, BeginNext);
    }

    private void BeginNext(Msg.CSRspRankSeasonEval? season)
    {
        if (season == null)
            return;
        Close();
        ShowPassport(season);
        UIPopupManager.Instance.WaitAllPopupClose(UIRankNewSeason.Show);
    }

    // The passport changes with the season, and may start above level 1.
    private static void ShowPassport(Msg.CSRspRankSeasonEval? season)
    {
        if (season != null && BattlePassportMgr.Instance.CurLv > 1)
            UIPopupManager.Instance.WaitAllPopupClose(UIPopupBPLvUp.ShowQuick);
    }
}
