namespace Skirmish.Client;

/// <summary>One notice with everything that was said below it, and room for what the player has to say.</summary>
public sealed class UIMomentsStateDetail : Component
{
    public Label TxtTitle;
    public PostParts Parts;
    public MeasuredList Messages;
    public MessageInput IFMsg;

    /// <summary>Whom he answers.</summary>
    public Label TxtAnswered;

    private MomentsMessage? _answered;
    private bool _isAsking;
    private uint _wanted;

    public MomentsDataCell? Data { get; private set; }

    private static MomentsMgr Moments => MomentsMgr.Instance;

    private uint AnsweredNumber => _answered?.Number ?? 0;

    /// <param name="message">The number of what was said and should be seen; 0 for the beginning.</param>
    public void Show(MomentsDataCell data, uint message = 0)
    {
        KeepDraft();
        (Data, _wanted, _isAsking) = (data, message, false);
        Moments.Watch(data);
        SceneNode.SetActive(true);
        Refresh();
        Answer(null);
        Messages.JumpTo(0);
        AskForMore();
    }

    [Control]
    public void Close()
    {
        KeepDraft();
        Data = null;
        SceneNode.SetActive(false);
    }

    protected override void OnCreate()
    {
        IFMsg.Limit = MomentsMgr.ReplyTextLimitLength;
        IFMsg.Sent.Add(Send);
        this.Watch(Refresh, Moments.StateDataChgDlg, PlayerInfoManager.Instance.PlayerBaseInfoUpdateDlg);
        this.Listen(Moments.DeleteStateDlg, number =>
        {
            if (Data?.Number == number)
                Close();
        });
    }

    protected override void OnDisable() => KeepDraft();

    protected override void OnUpdate()
    {
        if (Data != null && Messages.EndIdx > Data.MsgList.Count)
            AskForMore();
    }

    private void Refresh()
    {
        if (Data is not { } data)
            return;
        TxtTitle.Text = Texts.Get("Mom_Title", PlayerInfoManager.Instance.GetPlayerInfo(data.Owner).UserName);
        Parts.Show(data);
        object[] said = [data, .. data.MsgList];
        Messages.Fill(said, (UIMomentsMessageDetailItem row, object entry) => row.Show(data, entry as MomentsMessage, Answer));
        if (_wanted != 0 && data.MsgList.FindIndex(message => message.Number == _wanted) is var at and >= 0)
        {
            _wanted = 0;
            Messages.JumpTo(at + 1);
        }
    }

    private void AskForMore()
    {
        if (_isAsking || Data is not { } data || data.MsgList.Count >= data.MsgCnt)
            return;
        _isAsking = true;
        // What does not come is asked for again when the notice is opened the next time.
        Moments.ReqGetMessages(data, hasCome => _isAsking = !hasCome);
    }

    private void Answer(MomentsMessage? message)
    {
        KeepDraft();
        _answered = message;
        IFMsg.Text = Data == null ? "" : Moments.GetDraft(Data.Number, AnsweredNumber);
        var name = PlayerInfoManager.Instance.GetPlayerInfo(message?.From ?? Data?.Owner ?? "").UserName;
        TxtAnswered.Text = Texts.Get(message == null ? "Mom_10" : "Mom_12", name);
    }

    private void KeepDraft()
    {
        if (Data != null && IFMsg)
            Moments.SetDraft(IFMsg.Text, Data.Number, AnsweredNumber);
    }

    private void Send(string text)
    {
        var (state, answered) = (Data!.Number, AnsweredNumber);
        Moments.ReqAddMessage(state, answered, text, isSent =>
        {
            if (!isSent)
                Moments.SetDraft(text, state, answered);
        });
        Answer(null);
    }
}
