namespace Skirmish.Lobby;

public enum eActTaskState { CanGet, NotFinish, IsGot }

/// <summary>A task in an activity, and the player's progress.</summary>
public sealed class ActivityTaskData(ActivityRes res)
{
    public uint ID => res.Id;
    public ActivityRes Res => res;

    /// <summary>Null until the description has been loaded.</summary>
    public Msg.ActivityData? BaseData => res.Data;

    /// <summary>How often the player has made this exchange.</summary>
    public uint ExchangeCount { get; internal set; }

    /// <summary>The limit of this exchange has been reached.</summary>
    public bool IsUsedUp => ExchangeCount >= (ActivityData.ExchangeOf(BaseData)?.LimitedCount ?? 0);
    public bool IsGot { get; internal set; }

    /// <summary>The progress before the last change.</summary>
    public uint PreProg { get; private set; }

    public uint CurProg
    {
        get;
        internal set => (PreProg, field) = (field, value);
    }

    public uint TargetProg => (uint)(BaseData?.Cond?.Para.FirstOrDefault() ?? 1);

    public eActTaskState State =>
        IsGot ? eActTaskState.IsGot : CurProg < TargetProg ? eActTaskState.NotFinish : eActTaskState.CanGet;

    public string SimpleTaskDesText => BaseData?.ItemDesc ?? "";
    public string TaskDesText => BaseData == null || TargetProg < 2 ? SimpleTaskDesText : SimpleTaskDesText + TaskProTxt;
    public string TaskProTxt => $" ({CurProg / Unit}/{TargetProg / Unit})";

    /// <summary>Progress is displayed in units of this size.</summary>
    public uint Unit => Math.Max(1, BaseData?.Unit ?? 1);

    internal void RefreshState(Msg.CSDTActivityItem item)
    {
        res.SetMd5(item.Md5Sum);
        (CurProg, IsGot, ExchangeCount) = (item.Progress, item.IsGetAward, item.ExchangeCount);
    }
}
