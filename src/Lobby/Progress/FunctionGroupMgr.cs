namespace Skirmish.Lobby;

/// <summary>New features of the game, and the player's vote.</summary>
public sealed class FunctionGroupMgr : Manager<FunctionGroupMgr>
{
    public readonly Signal DataChangeDlg = new();

    /// <summary>Raised when descriptions or votes have changed.</summary>
    public readonly Signal RefeshChangeDlg = new();

    /// <summary>Raised when the vote for a group of features begins or ends.</summary>
    public readonly Signal StateChangeDlg = new();

    private readonly List<FunctionGroupData> _functionGroupDatas = [];
    private uint _showGroupId;
    private uint _playerLikeFuncId;

    public bool IsShowFunctionGroup() => _showGroupId != 0;

    /// <summary>The player has not voted yet.</summary>
    public bool IsShowRedPoint() => _showGroupId != 0 && _playerLikeFuncId == 0;

    /// <summary>Null until the server has sent a group that is open now.</summary>
    public FunctionGroupData? GetFunctionGroupData() =>
        _functionGroupDatas.Where(group => group.IsShow).MinBy(group => group.GroupId);

    public void ReqGetLikeFunction() => Server.Fetch(new Msg.CSReqGetNewFunction { GroupId = _showGroupId });

    // Does nothing while a vote is being sent: there is only one per player.
    public void ReqLikeNewFunction(uint groupId, uint functionId) =>
        Server.Fetch(new Msg.CSReqLikeNewFunction { GroupId = groupId, FunctionId = functionId });

    [AtLogin(LoginStep.Reset)]
    private void ClearData(Msg.CSRspLogin login)
    {
        _functionGroupDatas.Clear();
        (_showGroupId, _playerLikeFuncId) = (0, 0);
    }

    [OnMessage]
    private void OnNtfFunction(Msg.CSNtfNewFunction notification)
    {
        (_showGroupId, _playerLikeFuncId) = (notification.GroupId, notification.FunctionId);
        StateChangeDlg.Raise();
        DataChangeDlg.Raise();
    }

    [OnMessage]
    private void OnNtfLikeFunction(Msg.CSRspGetNewFunction group)
    {
        _functionGroupDatas.RemoveAll(known => known.GroupId == group.GroupId);
        _functionGroupDatas.Add(new(group));
        NotifyRefreshed();
    }

    [OnMessage]
    private void RspLikeNewFun(Msg.CSRspLikeNewFunction like)
    {
        (_showGroupId, _playerLikeFuncId) = (like.GroupId, like.FunctionId);
        var functions = _functionGroupDatas.Find(group => group.GroupId == like.GroupId)?.FunctionList;
        functions?.Find(function => function.Id == like.FunctionId)?.LikeCount = like.LikeCount;
        NotifyRefreshed();
    }

    private void NotifyRefreshed()
    {
        RefeshChangeDlg.Raise();
        DataChangeDlg.Raise();
    }
}
