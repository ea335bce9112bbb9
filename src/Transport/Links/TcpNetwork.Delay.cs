namespace Skirmish.Transport;

/// <content>Heartbeats, and how long a message takes to the server and back.</content>
public sealed partial class TcpNetwork
{
    // Sent so much before the server would miss one.
    private const float HeartbeatMargin = 4;

    // In a row, without an answer. Nobody has hung up, and yet nobody is there: he has lost his network, or his machine sleeps.
    private const int MostUnanswered = 2;

    private int _unanswered;
    private double _lastHeartbeatTime;
    private ulong _lastHeartbeat;
    private double _sumDelayMs;
    private int _calcDelayCnt;

    /// <summary>Seconds; 0 or less for none.</summary>
    public float HeartbeatInterval { get; set; }

    /// <summary>Somebody else measures the delay and tells it by <see cref="UpdateDelayTime"/>.</summary>
    public bool CheckDelayUsePing { get; set; }

    public float DelayMs { get; private set; }
    public float MinDelayMs { get; private set; }
    public float MaxDelayMs { get; private set; }
    public float AverageDelayMs => _calcDelayCnt == 0 ? 0 : (float)(_sumDelayMs / _calcDelayCnt);

    public void SendHeartBeat()
    {
        if (!Logined || !Connected)
            return;

        var msg = new CSTcpMsg();
        msg.Head.MsgId = Msg.CSMsgID.ReqHeart;
        msg.Req.Heart = new() { Time = (ulong)DateTime.Now.Ticks };
        (_lastHeartbeat, _lastHeartbeatTime) = (msg.Req.Heart.Time, Clock.RealTime);
        SendNow(msg, CountUnanswered);
    }

    public void UpdateDelayTime(int delay)
    {
        DelayMs = delay;
        MinDelayMs = _calcDelayCnt == 0 ? delay : Math.Min(MinDelayMs, delay);
        MaxDelayMs = _calcDelayCnt == 0 ? delay : Math.Max(MaxDelayMs, delay);
        _sumDelayMs += delay;
        _calcDelayCnt++;
    }

    // By the clock on the wall, which may be put right meanwhile, the reply only tells which one it answers.
    [CsTcpMsgCallback(Msg.CSMsgID.RspHeart)]
    private void OnRspHeartBeat(CSTcpMsg msg)
    {
        if (!CheckDelayUsePing && msg.Rsp.Heart?.Time == _lastHeartbeat)
            UpdateDelayTime((int)((Clock.RealTime - _lastHeartbeatTime) * 1000));
    }

    private void CountUnanswered(CSTcpMsg? reply)
    {
        _unanswered = reply == null ? _unanswered + 1 : 0;
        if (_unanswered == MostUnanswered)
            _socket.Close(TimedOutError);
    }

    private void UpdateHeartbeat()
    {
        var pause = Math.Max(1, HeartbeatInterval - HeartbeatMargin);
        if (HeartbeatInterval > 0 && Clock.RealTime - _lastHeartbeatTime > pause && !IsWaittingMsg(Msg.CSMsgID.ReqHeart))
            SendHeartBeat();
    }

    private void ResetDelays()
    {
        DelayMs = MinDelayMs = MaxDelayMs = 0;
        _sumDelayMs = _calcDelayCnt = _unanswered = 0;
    }
}
