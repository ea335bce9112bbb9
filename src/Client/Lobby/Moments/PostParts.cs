namespace Skirmish.Client;

/// <summary>The parts that lists and details of posts have in common: the attached battle, likes and actions.</summary>
public sealed class PostParts : Component
{
    private static readonly Color Liked = Theme.Cherry;

    public SceneNode ObjBattle;
    public Label TxtBPvpMode;
    public Label TxtBModeName;

    /// <summary>The first is shown if the replay can be played, the second if it is from an incompatible version of the game.</summary>
    public SceneNode ObjPlay, ObjPastdue;

    public Image ImgLike;
    public Label TxtLikeCnt;

    /// <summary>The names of some players who like the post.</summary>
    public Label TxtLikes;
    public Label TxtMsgCnt;
    public SceneNode ObjDelete, ObjReport;

    private MomentsDataCell _data;

    private static MomentsMgr Moments => MomentsMgr.Instance;

    public void Show(MomentsDataCell data)
    {
        _data = data;
        var isOwn = data.Owner == SelfPlayerInfo.Instance.UserId;
        ObjDelete.SetActive(isOwn);
        ObjReport.SetActive(!isOwn);
        ImgLike.Color = data.IsLiked ? Liked : Theme.Pencil;
        TxtLikeCnt.Text = data.LikeCntText;
        TxtMsgCnt.Text = data.MsgCntText;
        var names = data.LikeSimpleList.Select(id => PlayerInfoManager.Instance.GetPlayerInfo(id).UserName);
        TxtLikes.Text = string.Join(", ", names.Where(name => name != ""));
        ShowBattle();
    }

    /// <summary>The name of the game type. Empty if the name of the mode is sufficient.</summary>
    public static string DescribeGame(Msg.PVPMODE kind, GameMode game) => kind == Msg.PVPMODE.MobaCustom ? Texts.Get("PMode_6")
        : GlobalConfig.Instance.NormalModes.Contains(game) ? Texts.Get($"GameMode_{(int)game}")
        : "";

    private void ShowBattle()
    {
        ObjBattle.SetActive(_data.HasBattleReplay);
        ObjPlay.SetActive(_data.CanReplay);
        ObjPastdue.SetActive(!_data.CanReplay);
        TxtBPvpMode.Text = Texts.Get($"PMode_{(int)_data.PvpMode}");
        TxtBModeName.Text = DescribeGame(_data.PvpMode, (GameMode)_data.MapType);
    }

    [Control]
    private void OnClickLike() => Moments.ReqLike(_data, !_data.IsLiked);

    [Control]
    private void OnClickLikeList()
    {
        if (_data.LikeList.Count > 0)
            UIPopupStateLikeList.Show(_data);
    }

    [Control]
    private void OnClickReplay() => MomentsReplay.ConfirmAndPlay(_data);

    [Control]
    private void OnClickDelete()
    {
        var number = _data.Number;
        UIPopupDialog.Confirm(null, Texts.Get("Mom_27"), () => Moments.ReqDelete(number), Texts.Get("Mom_28"), Texts.Get("Cancel"));
    }

    /// <summary>Players cannot report their own posts.</summary>
    [Control]
    public void OnClickReport()
    {
        if (!ObjReport.ActiveSelf)
            return;
        var number = _data.Number;
        UIPopupButtonMenu.Show(ObjReport.Position, (Texts.Get("Mom_Report"), () => Moments.ReqTipsOff(number)));
    }
}
