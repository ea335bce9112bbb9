namespace Skirmish.Client;

/// <summary>The details of a post, with all comments and a field for a new one.</summary>
public sealed class UIMomentsStateDetail : Component
{
    public Label TxtTitle;
    public PostParts Parts;
    public MeasuredList Messages;
    public MessageInput IFMsg;

    /// <summary>The player to whom the new comment replies.</summary>
    public Label TxtAnswered;

    private MomentsMessage? _repliedComment;

    // The number of loaded comments and their total at the last request, so that the same request is not repeated.
    private (int Loaded, int Total) _lastRequest;
    private uint _targetMessage;

    // Number of the post that is being loaded. 0 for none.
    private ulong _loadingPost;

    public MomentsDataCell? Data { get; private set; }

    /// <summary>True if no post is open or being loaded.</summary>
    public bool IsFree => Data == null && _loadingPost == 0;

    private static MomentsMgr Moments => MomentsMgr.Instance;

    private uint RepliedNumber => _repliedComment?.Number ?? 0;

    /// <param name="message">Number of the comment to scroll to. 0 for the beginning.</param>
    public void Show(MomentsDataCell data, uint message = 0)
    {
        SaveDraft();
        Data = data;
        _loadingPost = 0;
        _targetMessage = message;
        _lastRequest = default;
        SceneNode.SetActive(true);
        BeginComment(null);
        Messages.JumpTo(0);
        Refresh();
    }

    /// <summary>Loads and shows a post by its number. Shows a message if the post was deleted.</summary>
    public void Find(ulong stateNum, uint message = 0, Action<MomentsDataCell>? found = null)
    {
        _loadingPost = stateNum;
        Moments.FindState(stateNum, state =>
        {
            // Another post may have been opened while this one was loading.
            if (!this || _loadingPost != stateNum)
                return;
            _loadingPost = 0;
            if (state == null)
            {
                UIPopupTips.ShowLocalized(Moments.CheckStateDeleted(stateNum) ? "Mom_40" : "NetworkRequestTimeOut");
                return;
            }
            Show(state, message);
            found?.Invoke(state);
        });
    }

    [Control]
    public void Close()
    {
        SaveDraft();
        Data = null;
        SceneNode.SetActive(false);
    }

    protected override void OnCreate()
    {
        IFMsg.Limit = MomentsMgr.ReplyTextLimitLength;
        IFMsg.Input.RemoveForbiddenWords();
        IFMsg.Sent.Add(Send);
        this.Watch(Refresh, Moments.StateDataChgDlg, PlayerInfoManager.Instance.PlayerBaseInfoUpdateDlg);
        this.Listen(Moments.DeleteStateDlg, number =>
        {
            if (Data?.Number == number)
                Close();
        });
    }

    protected override void OnDisable() => SaveDraft();

    protected override void OnUpdate()
    {
        if (Data is not { } data)
            return;
        Moments.RequestIfOutdated(data.Number);
        var isAtEnd = data.MsgList.Count < data.MsgCnt && Messages.EndIdx > data.VisibleMsgList.Count;
        var isMissing = (isAtEnd || _targetMessage > data.LastMsgId) && _lastRequest != (data.MsgList.Count, data.MsgCnt);
        if (isMissing && !Server.IsPending(Msg.CSMsgID.ReqPullCircleStateMessage))
            RequestMore(data);
    }

    private void Refresh()
    {
        if (Data is not { } data)
            return;
        TxtTitle.Text = Texts.Get("Mom_Title", PlayerInfoManager.Instance.GetPlayerInfo(data.Owner).UserName);
        Parts.Show(data);
        ShowRecipient(data);
        var visible = data.VisibleMsgList;
        object[] entries = [data, .. visible];
        Messages.Fill(entries, (UIMomentsMessageDetailItem row, object entry) => row.Show(data, entry as MomentsMessage, StartReply));
        if (_targetMessage != 0 && _targetMessage <= data.LastMsgId)
            JumpToTarget(visible.FindIndex(message => message.Number == _targetMessage));
    }

    private void JumpToTarget(int index)
    {
        _targetMessage = 0;
        if (index < 0)
            UIPopupTips.ShowLocalized("Mom_61");
        else
            Messages.JumpTo(index + 1);
    }

    private void RequestMore(MomentsDataCell data)
    {
        _lastRequest = (data.MsgList.Count, data.MsgCnt);
        Moments.ReqGetMessages(data, isLoaded =>
        {
            if (isLoaded)
                _lastRequest = default;
            else if (_targetMessage != 0 && this)
                JumpToTarget(-1);
        });
    }

    private void StartReply(MomentsMessage? message)
    {
        SaveDraft();
        BeginComment(message);
        Focus.Set(IFMsg.Input.SceneNode);
    }

    private void BeginComment(MomentsMessage? comment)
    {
        _repliedComment = comment;
        IFMsg.Text = Moments.GetDraft(Data!.Number, RepliedNumber);
        ShowRecipient(Data);
    }

    private void ShowRecipient(MomentsDataCell data) => TxtAnswered.Text = Texts.Get(
        _repliedComment == null ? "Mom_10" : "Mom_12",
        PlayerInfoManager.Instance.GetPlayerInfo(_repliedComment?.From ?? data.Owner).UserName);

    private void SaveDraft()
    {
        if (Data != null && IFMsg)
            Moments.SetDraft(IFMsg.Text, Data.Number, RepliedNumber);
    }

    private void Send(string text)
    {
        var (state, repliedNumber) = (Data!.Number, RepliedNumber);
        Moments.ReqAddMessage(state, repliedNumber, text, number =>
        {
            // If the comment was deleted in the meantime, the next attempt comments on the post itself.
            if (Moments.GetMomentsState(state)?.MsgList.Exists(message => message.Number == repliedNumber) != true)
                repliedNumber = 0;
            Moments.SetDraft(number == 0 ? text : "", state, repliedNumber);
            if (!this || Data?.Number != state)
                return;
            (_targetMessage, _lastRequest) = (number, default);
            BeginComment(number == 0 && repliedNumber != 0 ? _repliedComment : null);
        });
    }
}
