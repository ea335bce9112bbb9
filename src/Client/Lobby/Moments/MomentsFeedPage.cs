namespace Skirmish.Client;

/// <summary>Notices of a certain kind, and the way to pin up one's own.</summary>
public abstract class MomentsFeedPage : Component, IPage
{
    public MomentsBoard Board;

    protected static MomentsMgr Moments => MomentsMgr.Instance;

    protected abstract MomentsFeed Feed { get; }

    /// <summary>With the notice of this <see cref="MomentsSpot"/>.</summary>
    public void Open(object arg)
    {
        Board.Show(Feed);
        if (arg is MomentsSpot { StateNum: not 0 and var state })
            Board.Open(state);
    }

    protected override void OnEnable() => Board.Show(Feed);

    /// <summary>Whoever may not do so hears why.</summary>
    [Control]
    private void OnClickPub() => UIPopupPublishState.Ask();

    [Control]
    private void OnClickMyMoments() => UIHallPlayerInfo.Show(SelfPlayerInfo.Instance.PlayerInfo, ePlayerInfoShowType.States);
}
