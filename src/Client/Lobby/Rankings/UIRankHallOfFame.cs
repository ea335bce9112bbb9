namespace Skirmish.Client;

/// <summary>The best players of each past season.</summary>
[ResourceConfig("UI/Hall/Rank/UIRankHallOfFame")]
public sealed class UIRankHallOfFame : UIMenu<UIRankHallOfFame>
{
    public Label Season;
    public Label SeasonTime;
    public SceneNode BtnLeft;
    public SceneNode BtnRight;

    /// <summary>Shown if there is no past season yet.</summary>
    public SceneNode ObjNotBegin;
    public SceneNode ObjSeason;
    public UISeasonFamousPlayerItem[] FamousPlayerItems;
    public RowList TopPlayers;

    /// <summary>Shown if there are no top players.</summary>
    public SceneNode ObjNobody;

    private uint _season;
    private bool _isFilled;

    private static uint LastSeason => SelfPlayerInfo.Instance.PlayerInfo.CurrentSeason - 1;

    protected override void Initialize()
    {
        _season = LastSeason;
        this.Watch(Refresh, RankFameDataMgr.Instance.DataReceiveCallback);
        ChangeSeason(0);
    }

    private void ChangeSeason(int step)
    {
        _season = (uint)Math.Clamp(_season + step, Math.Min(1, LastSeason), LastSeason);
        if (_season > 0)
            RankFameDataMgr.Instance.EnsureFameData(_season);
        Refresh();
    }

    private void Refresh()
    {
        Season.Text = Texts.Get("RankNewSeasonEval_1", Math.Max(1, _season));
        SeasonTime.Text = Tables.GetSeasonTimeTxt(_season);
        BtnLeft.SetActive(_season > 1);
        BtnRight.SetActive(_season < LastSeason);
        ObjNotBegin.SetActive(_season == 0);

        // The previously shown season stays until the new data arrive.
        var fame = RankFameDataMgr.Instance.GetFameData(_season);
        ObjSeason.SetActive(_isFilled || fame != null);
        if (fame == null)
            return;
        _isFilled = true;
        for (var i = 0; i < FamousPlayerItems.Length; i++)
            FamousPlayerItems[i].Init(i + 1, fame.StarPlayers.GetValueOrDefault(i + 1));
        ObjNobody.SetActive(fame.TopPlayers.Count == 0);
        TopPlayers.Fill(fame.TopPlayers.Index(), (UIRankSeasonTopPlayerItem row, (int Index, Msg.CSDTPlayerValue Player) entry) =>
            row.Show(entry.Index + 1, entry.Player));
    }

    [Control] private void OnClickLastSeason() => ChangeSeason(-1);

    [Control] private void OnClickNextSeason() => ChangeSeason(1);
}
