using System.Collections;

namespace Skirmish.Client;

/// <summary>Feats of one kind, those that can be collected first.</summary>
[ResourceConfig("UI/Hall/Achievement/UIHallAchievementOther")]
public sealed class UIHallAchievementOther : PrefabInstance<UIHallAchievementOther>
{
    public Label TxtStarCnt;
    public RowList Groups;
    public IconFlight Flight;

    /// <summary>Where stars land.</summary>
    public Image ImgStar;

    private List<uint> _gids = [];

    // Stars on their way to the counter, and those that go with the next flight.
    private int _flying, _waiting;

    private static AchievementMgr Feats => AchievementMgr.Instance;

    /// <summary>The rows keep their order as long as the page is open, so that nothing jumps away under a finger.</summary>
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

    // The kinds are the tabs behind the first one.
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
        yield return Flight.Fly(ImgStar.Sprite, Flight.MaxIcons, from, ImgStar.SceneNode);
        _flying -= stars;
        ShowStars();
    }
}
