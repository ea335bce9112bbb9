namespace Skirmish.Client;

/// <summary>A page with a list of posts and a button to publish one.</summary>
public abstract class MomentsFeedPage : Component, IPage
{
    public MomentsBoard Board;

    protected static MomentsMgr Moments => MomentsMgr.Instance;

    protected abstract MomentsFeed Feed { get; }

    /// <summary>Opens the post of a <see cref="MomentsTarget"/>, if it has one.</summary>
    public void Open(object arg)
    {
        Board.Show(Feed);
        if (arg is MomentsTarget { StateNum: not 0 and var state })
            Board.Open(state);
    }

    protected override void OnEnable() => Board.Show(Feed);

    [Control]
    private void OnClickPub() => UIPopupPublishState.TryOpen();

    [Control]
    private void OnClickMyMoments() => UIHallPlayerInfo.Show(SelfPlayerInfo.Instance.PlayerInfo, ePlayerInfoShowType.States);
}
