namespace Skirmish.Battle;

/// <summary>Stores the current time of the sequence or of the clip.</summary>
[ResMeta(typeof(FcRecordTimeMeta))]
public sealed class FcRecordTime : FunctionClipTick<FcRecordTime, FcRecordTimeMeta>
{
    public override void OnTick()
    {
        var time = Sequnece.CurrentLogicTimeMs - (Meta.Total ? 0 : Res.StartTimeMs);
        if (Meta.Unit == TimeUnit.Sec)
            Param.SetLong((int)Meta.StoreIdx, time * 1000L);
        else if (Meta.Unit == TimeUnit.MSec)
            Param.SetLong((int)Meta.StoreIdx, time);
    }
}

public class FcRecordTimeMeta : FunctionClipTickMeta
{
    public TimeUnit Unit = TimeUnit.Sec;

    /// <summary>Since the start of the sequence instead of the clip.</summary>
    public bool Total;
    public FsParamIndex StoreIdx;
}

public enum TimeUnit
{
    /// <summary>An integer number of milliseconds.</summary>
    MSec,

    /// <summary>A fixed-point number of seconds.</summary>
    Sec,
}
