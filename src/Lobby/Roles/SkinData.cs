namespace Skirmish.Lobby;

/// <summary>An outfit of a role. All players own the default outfits.</summary>
public sealed class SkinData : GoodsBuyData
{
    public SkinData(uint id)
    {
        (SkinId, BaseData) = (id, Tables.Skins.GetData(id));
        if (BaseData is not { } row)
            return;
        SetPrice(row.Consumes);
        SetGoOnSaleDate(row.NewProductBeginTime, row.NewProductEndTime);
        SetDiscountLimitDate(row.OnSailBeginTime, row.OnSailEndTime);
    }

    public uint SkinId { get; }
    public uint RoleId => SkinIds.RoleOf(SkinId);
    public uint SkinIdx => SkinIds.NumberOf(SkinId);
    public bool IsDefaultSkin => SkinIdx == 0;

    /// <summary>The row of the table. Must not be modified. Default outfits may have none.</summary>
    public Msg.SkinData? BaseData { get; }

    public string Title => IsDefaultSkin ? Texts.Get("Skin_Def_Name") : BaseData?.Name ?? "";
    public uint Quality => BaseData?.Quality ?? 0;

    /// <summary>Owned permanently.</summary>
    public bool IsRealOwn { get => field || IsDefaultSkin; internal set; }

    /// <summary>Owned permanently or on trial.</summary>
    public bool IsOwn => IsRealOwn || IsExperiencing;

    /// <summary>The role wears it.</summary>
    public bool IsUse { get => field && IsOwn; internal set; }

    /// <summary>End of the trial in server time; 0 if there is none.</summary>
    public long ExpEndTime { get; internal set; }

    public bool IsExperiencing => !IsRealOwn && ServerClock.Instance.GetSvrTime() < ExpEndTime;

    /// <summary>It is sold for a limited time.</summary>
    public bool IsTimeLimit => Limit != null;

    public bool IsUnreached => Now < Limit?.Begin;
    public bool IsExpired => Now > Limit?.End;
    public bool IsTimeLimitValid => !IsUnreached && !IsExpired;
    public override bool IsForSale => IsTimeLimitValid && base.IsForSale;

    /// <summary>Time until the sale ends; zero if it is not on sale.</summary>
    public TimeSpan RemainTime => IsTimeLimitValid && Limit is var (_, end) ? end - Now : TimeSpan.Zero;

    private (DateTime Begin, DateTime End)? Limit => BaseData is { LimitBeginTime: not "", LimitEndTime: not "" } row
        ? Sales.TimeOf(row.LimitBeginTime, row.LimitEndTime, Now)
        : null;

    private static DateTime Now => ServerClock.Instance.GetSvrDateTime();

    public override bool IsBPLvAward() => BattlePassportMgr.Instance.IsLvAwds(SkinId);

    /// <summary>Bonuses for the role that wears it, by type, in hundredths of a percent.</summary>
    public IEnumerable<(uint Type, uint Value)> AttrInc =>
        from bonus in BaseData?.AttrInc ?? []
        group bonus by bonus.Type into bonuses
        select (bonuses.Key, (uint)bonuses.Sum(bonus => bonus.Value));
}
