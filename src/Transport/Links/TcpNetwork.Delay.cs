namespace Skirmish.Transport;

/// <content>Heartbeats, and measurement of the round-trip time.</content>
public sealed partial class TcpNetwork
{
    // Heartbeats are sent this many seconds before the server's deadline.
    private const float HeartbeatMargin = 4;

    // The connection is closed after this number of heartbeats in a row without a reply, because TCP does not notice if the server has
    // lost its network.
    private const int MaxUnanswered = 2;

    private int _unanswered;
    private double _lastHeartbeatTime;
    private ulong _lastHeartbeat;
    private double _sumDelayMs;
    private int _calcDelayCnt;

    /// <summary>Seconds. 0 or less disables heartbeats.</summary>
    public float HeartbeatInterval { get; set; }

    /// <summary>True if the round-trip time is measured elsewhere and set with <see cref="UpdateDelayTime"/>.</summary>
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

    // The timestamp only identifies the heartbeat. The delay is measured with the monotonic clock, because the system clock may be
    // adjusted.
    [CsTcpMsgCallback(Msg.CSMsgID.RspHeart)]
    private void OnRspHeartBeat(CSTcpMsg msg)
    {
        if (!CheckDelayUsePing && msg.Rsp.Heart?.Time == _lastHeartbeat)
            UpdateDelayTime((int)((Clock.RealTime - _lastHeartbeatTime) * 1000));
    }

    private void CountUnanswered(CSTcpMsg? reply)
    {
        _unanswered = reply == null ? _unanswered + 1 : 0;
        if (_unanswered == MaxUnanswered)
            _socket.Close(TimedOutError);
    }

    private void UpdateHeartbeat()
    {
        var interval = Math.Max(1, HeartbeatInterval - HeartbeatMargin);
        if (HeartbeatInterval > 0 && Clock.RealTime - _lastHeartbeatTime > interval && !IsWaittingMsg(Msg.CSMsgID.ReqHeart))
            SendHeartBeat();
    }

    private void ResetDelayStatistics()
    {
        DelayMs = MinDelayMs = MaxDelayMs = 0;
        _sumDelayMs = _calcDelayCnt = _unanswered = 0;
    }
}
