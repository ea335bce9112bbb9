namespace Skirmish.Client;

/// <summary>The profile's page of the league, season by season. Details are only known of the current one.</summary>
[ResourceConfig("UI/Hall/PlayerInfo/UIHallPlayerInfoRank")]
public sealed class UIHallPlayerInfoRank : PlayerRecordPage
{
    public Label TxtSeason;
    public Label TxtSeasonTime;
    public SceneNode ObjLeft, ObjRight;

    /// <summary>How far he came.</summary>
    public Image MaxCupIcon;
    public Label MaxCupTxt;

    /// <summary>Instead of the games, for seasons that are over.</summary>
    public SceneNode ObjNoDetail;

    // None: the current one, in which he has not played yet.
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
        ShowDeeds(isCurrent: season == CurrentSeason);
    }

    private void ShowDeeds(bool isCurrent)
    {
        (string, object)[] all = [("Card_Battles", _season?.RoundCnt ?? 0), ("Card_Won", Percent(_season?.WinRate ?? 0))];
        (string, object)[] current =
        [
            ("Card_Mvp", Info.RankMvpCnt), ("Card_Streak", Info.RankMaxWinCombo), ("Card_Triple", Info.RankTripleKillCnt),
            ("Card_Favourite", Info.RankMostUsedRoleName),
        ];
        ShowFigures(isCurrent ? [.. all, .. current] : all);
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
