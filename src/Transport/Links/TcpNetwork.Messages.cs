namespace Skirmish.Transport;

/// <content>Sending requests, and dispatching replies and notifications.</content>
public sealed partial class TcpNetwork
{
    private readonly Dictionary<Msg.CSMsgID, MsgWaitInfo> _waitTable = [];
    private readonly List<MsgWaitInfo> _expired = [];
    private uint _lastSeq;

    /// <summary>A request without a reply yet. Its timeout starts when the request is sent.</summary>
    private sealed class MsgWaitInfo(Msg.CSMsgID reply, uint seq, CSTcpMsg.Callback? callback)
    {
        public Msg.CSMsgID Reply => reply;
        public uint Seq => seq;
        public CSTcpMsg.Callback? Callback => callback;
        public double EndTime = double.MaxValue;
    }

    /// <summary>Raised for every message, after the callback of its request and the registered handlers.</summary>
    public event Action<CSTcpMsg>? Received;

    /// <summary>
    /// Queues the request until after the login. A second request with the same id replaces the first one's callback.
    /// </summary>
    public void Send(CSTcpMsg msg, CSTcpMsg.Callback? callback)
    {
        AddToWaitTable(msg, callback);
        _sendQueue.Enqueue(msg);
        UpdateSend();
    }

    /// <summary>Sends immediately, even before the login. Returns false on failure.</summary>
    public bool SendNow(CSTcpMsg msg, CSTcpMsg.Callback? callback)
    {
        AddToWaitTable(msg, callback);
        return HandleSendMsg(msg);
    }

    /// <summary>True while a request with this id waits for its reply.</summary>
    public bool IsWaittingMsg(Msg.CSMsgID request) => _waitTable.ContainsKey(CSTcpMsg.ReplyTo(request));

    /// <param name="msg">Null if the request timed out. Only its callback is called then.</param>
    public void HandleMsg(Msg.CSMsgID id, CSTcpMsg? msg)
    {
        // A late reply must not complete a newer request with the same id.
        if (_waitTable.TryGetValue(id, out var info) && msg?.IsReplyTo(info.Seq) != false && _waitTable.Remove(id))
            InvokeCallback(info.Callback, msg);
        if (msg == null)
            return;
        _msgCallbackDict.HandleMessage(msg);
        Received?.Invoke(msg);
    }

    // An exception in a callback must not stop the other callbacks.
    private static void InvokeCallback(CSTcpMsg.Callback? callback, CSTcpMsg? msg)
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

    // One message at a time, because its handler may change the key for the next one.
    private void ProcessRecv()
    {
        while (Connected && !PauseRecv && _msgProcessor.Read() is { } msg)
            HandleMsg(msg.Head.MsgId, msg);
    }

    // Also runs while disconnected: requests that were sent before are not sent again.
    private void ExpireRequests(double now)
    {
        foreach (var info in _waitTable.Values)
        {
            if (now > info.EndTime)
                _expired.Add(info);
        }

        // A callback may disconnect, or send the same request again. The new request must not expire here.
        while (_expired.Count > 0)
        {
            var info = _expired[0];
            _expired.RemoveAt(0);
            if (_waitTable.GetValueOrDefault(info.Reply) == info)
                HandleMsg(info.Reply, null);
        }
    }
}
