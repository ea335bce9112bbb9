namespace Skirmish.Transport;

/// <content>Requests and what comes back.</content>
public sealed partial class TcpNetwork
{
    private readonly Dictionary<Msg.CSMsgID, MsgWaitInfo> _waitTable = [];
    private readonly List<MsgWaitInfo> _givenUp = [];
    private uint _lastSeq;

    /// <summary>Who waits for a reply. The time runs from the moment the request was written.</summary>
    private sealed class MsgWaitInfo(Msg.CSMsgID reply, uint seq, CSTcpMsg.Callback? callback)
    {
        public Msg.CSMsgID Reply => reply;
        public uint Seq => seq;
        public CSTcpMsg.Callback? Callback => callback;
        public double EndTime = double.MaxValue;
    }

    /// <summary>Told every message, after whoever asked for it.</summary>
    public event Action<CSTcpMsg>? Received;

    /// <summary>Goes out in its turn, after the login. A second request with the same id takes the callback's place.</summary>
    public void Send(CSTcpMsg msg, CSTcpMsg.Callback? callback)
    {
        AddToWaitTable(msg, callback);
        _sendQueue.Enqueue(msg);
        UpdateSend();
    }

    /// <summary>Goes out at once, login or not; false when it could not.</summary>
    public bool SendNow(CSTcpMsg msg, CSTcpMsg.Callback? callback)
    {
        AddToWaitTable(msg, callback);
        return HandleSendMsg(msg);
    }

    /// <summary>The reply to a request with this id is still awaited.</summary>
    public bool IsWaittingMsg(Msg.CSMsgID request) => _waitTable.ContainsKey(CSTcpMsg.ReplyTo(request));

    /// <param name="msg">Null when no reply came: only the one who asked is told.</param>
    public void HandleMsg(Msg.CSMsgID id, CSTcpMsg? msg)
    {
        // Another request may be on its way since the one that this answers was given up.
        if (_waitTable.TryGetValue(id, out var info) && msg?.Answers(info.Seq) != false && _waitTable.Remove(id))
            Tell(info.Callback, msg);
        if (msg == null)
            return;
        _msgCallbackDict.HandleMessage(msg);
        Received?.Invoke(msg);
    }

    // One who fails must not keep the others waiting.
    private static void Tell(CSTcpMsg.Callback? callback, CSTcpMsg? msg)
    {
        try
        {
            callback?.Invoke(msg);
        }
        catch (Exception e)
        {
            Listeners.Report(e, callback!);
        }
    }

    private void AddToWaitTable(CSTcpMsg msg, CSTcpMsg.Callback? callback)
    {
        msg.Head.Seq = ++_lastSeq;
        var reply = CSTcpMsg.ReplyTo(msg.Head.MsgId);
        _waitTable[reply] = new(reply, msg.Head.Seq, callback);
    }

    private void UpdateSend()
    {
        while (Connected && Logined && _sendQueue.TryPeek(out var msg) && HandleSendMsg(msg))
            _sendQueue.Dequeue();
    }

    private bool HandleSendMsg(CSTcpMsg msg)
    {
        if (!Connected || !_msgProcessor.Write(msg))
            return false;

        if (_waitTable.TryGetValue(CSTcpMsg.ReplyTo(msg.Head.MsgId), out var info))
            info.EndTime = Clock.RealTime + TimeOut;
        return true;
    }

    // Each message is handled before the next is read: it may change the key.
    private void ProcessRecv()
    {
        while (Connected && !PauseRecv && _msgProcessor.Read() is { } msg)
            HandleMsg(msg.Head.MsgId, msg);
    }

    // Also when the link is lost: what was written is not written again.
    private void GiveUpWaiting(double now)
    {
        foreach (var info in _waitTable.Values)
        {
            if (now > info.EndTime)
                _givenUp.Add(info);
        }

        // Who is told may hang up, or ask again: that is awaited anew.
        while (_givenUp.Count > 0)
        {
            var info = _givenUp[0];
            _givenUp.RemoveAt(0);
            if (_waitTable.GetValueOrDefault(info.Reply) == info)
                HandleMsg(info.Reply, null);
        }
    }
}
