namespace Skirmish.Transport;

/// <content>Heartbeats, and how long a message takes to the server and back.</content>
public sealed partial class TcpNetwork
{
    // Sent so much before the server would miss one.
    private const float HeartbeatMargin = 4;

    private double _lastHeartbeatTime;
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
        _lastHeartbeatTime = Clock.RealTime;
        SendNow(msg, null);
    }

    public void UpdateDelayTime(int delay)
    {
        DelayMs = delay;
        MinDelayMs = _calcDelayCnt == 0 ? delay : Math.Min(MinDelayMs, delay);
        MaxDelayMs = _calcDelayCnt == 0 ? delay : Math.Max(MaxDelayMs, delay);
        _sumDelayMs += delay;
        _calcDelayCnt++;
    }

    [CsTcpMsgCallback(Msg.CSMsgID.RspHeart)]
    private void OnRspHeartBeat(CSTcpMsg msg)
    {
        if (!CheckDelayUsePing && msg.Rsp.Heart is { } heart)
            UpdateDelayTime((int)((DateTime.Now.Ticks - (long)heart.Time) / TimeSpan.TicksPerMillisecond));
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
        _sumDelayMs = _calcDelayCnt = 0;
    }
}
