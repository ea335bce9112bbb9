using System.Collections;

namespace Skirmish.Client;

/// <summary>The feats of one kind. Those with an award to claim come first.</summary>
[ResourceConfig("UI/Hall/Achievement/UIHallAchievementOther")]
public sealed class UIHallAchievementOther : PrefabInstance<UIHallAchievementOther>
{
    public Label TxtStarCnt;
    public RowList Groups;
    public IconFlight Flight;

    /// <summary>Target of the flying stars.</summary>
    public Image ImgStar;
    public string PSAudio = "AbRes/Audio/UI/ui_collect_num1";

    private List<uint> _gids = [];

    // The number of stars in the current animation, and of those waiting for the next one. Neither are counted yet.
    private int _flying, _waiting;

    private static AchievementMgr Feats => AchievementMgr.Instance;

    /// <summary>Sorts the rows only once, so that they do not move while the page is open.</summary>
    public void SetShowType(Msg.ACHIEVEMENTTYPE tp)
    {
        var groups = Feats.GetGroupDatas(tp).OrderBy(group => group.State).ThenBy(group => group.Group);
        _gids = [.. groups.Select(group => group.Group)];
        RefreshContent();
    }

    public void ShowMoveStar(Vector3 startPos)
    {
        if (_waiting++ == 0)
            UIPopupManager.Instance.WaitAllPopupClose(this, Fly(startPos));
        ShowStars();
    }

    protected override void OnAwake() => this.Watch(RefreshContent, Feats.DataChangeDlg);

    // The tab index equals the type, because the first tab is the overview.
    protected override void OnStart() => SetShowType((Msg.ACHIEVEMENTTYPE)SceneNode.GetAbove<PageHost>()!.Current);

    private void RefreshContent()
    {
        ShowStars();
        Groups.Fill(_gids, (UIAchievementGroupItem row, uint gid) => row.Init(Feats.GetGroupData(gid)!));
    }

    private void ShowStars() => TxtStarCnt.Text = $"{Feats.CurStarCnt - _flying - _waiting}";

    private IEnumerator Fly(Vector3 from)
    {
        var stars = _waiting;
        (_flying, _waiting) = (_flying + stars, 0);
        yield return Flight.Fly(
            ImgStar.Sprite, Flight.MaxIcons, from, ImgStar.SceneNode, _ => AudioManager.Instance.PlaySound(PSAudio));
        _flying -= stars;
        ShowStars();
    }
}
