namespace Skirmish.Client;

/// <summary>The profile page with the league statistics of each season. Details exist only for the current one.</summary>
[ResourceConfig("UI/Hall/PlayerInfo/UIHallPlayerInfoRank")]
public sealed class UIHallPlayerInfoRank : PlayerRecordPage
{
    public Label TxtSeason;
    public Label TxtSeasonTime;
    public SceneNode ObjLeft, ObjRight;

    /// <summary>The highest rank of the season.</summary>
    public Image MaxCupIcon;
    public Label MaxCupTxt;

    /// <summary>Shown instead of the game types for past seasons.</summary>
    public SceneNode ObjNoDetail;

    // Null for the current season if the player has not played in it yet.
    private PlayerRankSeasonInfo? _season;
    private PlayerInfo? _shown;

    private static uint CurrentSeason => Math.Max(Info.CurrentSeason, 1);

    protected override void Refresh()
    {
        if (_shown != Info)
            (_shown, _season) = (Info, Info.SeasonInfos.LastOrDefault());
        ShowSeason();
    }

    private void ShowSeason()
    {
        var season = _season?.Season ?? CurrentSeason;
        TxtSeason.Text = Texts.Get("Room_Season", season);
        TxtSeasonTime.Text = Tables.GetSeasonTimeTxt(season);
        ObjLeft.SetActive(FindBefore() != null);
        ObjRight.SetActive(season < CurrentSeason);

        var best = DanDataMgr.Instance.GetDanDataByScore(_season?.MaxMmr ?? 0);
        MaxCupIcon.Sprite = IconSpriteManager.Get(IconSpriteType.Dan, best?.DanLv ?? 1);
        MaxCupTxt.Text = $"{best?.BaseData.Name} · {(_season?.MaxMmr ?? 0) - (best?.BaseData.Score ?? 0)}";
        ShowStats(isCurrent: season == CurrentSeason);
    }

    private void ShowStats(bool isCurrent)
    {
        (string, object)[] summary = [("Card_Battles", _season?.RoundCnt ?? 0), ("Card_Won", Percent(_season?.WinRate ?? 0))];
        (string, object)[] details =
        [
            ("Card_Mvp", Info.RankMvpCnt), ("Card_Streak", Info.RankMaxWinCombo), ("Card_Triple", Info.RankTripleKillCnt),
            ("Card_Favourite", Info.RankMostUsedRoleName),
        ];
        ShowFigures(isCurrent ? [.. summary, .. details] : summary);
        ObjNoDetail.SetActive(!isCurrent);
        ShowModes(isCurrent ? GlobalConfig.Instance.RankModes : [], mode => _season == null ? default : Info.RankModeInfos[(int)mode]);
    }

    private PlayerRankSeasonInfo? FindBefore() =>
        _season == null ? Info.SeasonInfos.LastOrDefault() : Info.SeasonInfos.FindLast(season => season.Season < _season.Season);

    [Control]
    private void OnClickLeft()
    {
        _season = FindBefore() ?? _season;
        ShowSeason();
    }

    [Control]
    private void OnClickRight()
    {
        if (_season != null)
            _season = Info.SeasonInfos.Find(season => season.Season > _season.Season);
        ShowSeason();
    }
}
