namespace Skirmish.Client;

/// <summary>A season is over: what the player did in it, and what that is worth.</summary>
[ResourceConfig("UI/Hall/Rank/UIRankSeasonEval")]
public sealed class UIRankSeasonEval : UIMenu<UIRankSeasonEval>
{
    /// <summary>What is in the picture for others, and the buttons, which are not.</summary>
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

    /// <summary>Whoever played no ranked battle has nothing to look back on, and begins the new season at once.</summary>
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
            yield return ("Card_Favourite", Player.RankMostUsedRoleName);
        if (Player.RankMaxWinCombo > 1)
            yield return ("Season_Streak", $"{Player.RankMaxWinCombo}");
        if (Player.RankMvpCnt > 0)
            yield return ("Season_Mvp", $"{Player.RankMvpCnt}");
    }

    [Control]
    private void OnClickShare() => StartRoutine(PictureShare.Share(Card, Msg.SHAREDETAILTYPE.Common, Tools));

    /// <summary>
    /// It stays until the server has answered: what it shows is given then. Was the answer lost with the link, he has all of it.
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

    // It changes with the season, and may have come far already.
    private static void ShowPassport(Msg.CSRspRankSeasonEval? season)
    {
        if (season != null && BattlePassportMgr.Instance.CurLv > 1)
            UIPopupManager.Instance.WaitAllPopupClose(UIPopupBPLvUp.ShowQuick);
    }
}
