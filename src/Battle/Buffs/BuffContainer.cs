namespace Skirmish.Battle;

/// <summary>
/// The buffs of one entity, at most one for each id. Times are in milliseconds. A life time of 0 or less stands for the one in the buff's
/// record.
/// </summary>
public sealed partial class BuffContainer(Entity owner) : IFrameUpdator
{
    /// <summary>Raised with the buff, its source, and true if the entity already had the buff.</summary>
    public Action<Buff, Entity?, bool>? BuffAddDelg;

    /// <summary>Raised before the buff is uninitialized.</summary>
    public Action<Buff>? BuffRemoveDelg;

    /// <summary>Each subscriber can reject a removable buff by returning false.</summary>
    public Func<Entity?, BuffRes, bool>? BuffFilter;

    private readonly List<Buff> _removed = new(InitialCapacity.Small);
    private SafeLinkNode<IFrameUpdator>? _updateNode;
    private ListCursor _updateCursor;

    public Entity Owner { get; } = owner;

    /// <summary>In order of creation.</summary>
    public List<Buff> BuffList { get; } = new(InitialCapacity.Small);

    /// <summary>Adds or refreshes the buff. Returns null if it is rejected or unknown.</summary>
    public Buff? AddBuff(uint resId, uint skinId, Entity? source, int lvl, int lifeTime)
    {
        if (GetBuff(resId) is not { } buff)
            return Create(resId, skinId, source, lvl, lifeTime);

        if (!CanAdd(source, buff.Res))
            return null;

        buff.Refresh(source, lvl, lifeTime);
        return NotifyAdded(buff, source, true);
    }

    /// <summary>
    /// Adds the buff unless it already has this source. Called repeatedly while a condition is true, because other events, such as a
    /// rebirth, may remove the buff.
    /// </summary>
    public void EnsureBuff(uint resId, uint skinId, Entity source, int lvl)
    {
        if (resId != 0 && !HasBuffFromSource(resId, source))
            AddBuff(resId, skinId, source, lvl, 0);
    }

    /// <summary>
    /// Adds the buff or raises its level by one. At the maximum level, buffs with FullLvlFn are removed and run these functions instead.
    /// </summary>
    public Buff? IncBuffLevel(uint resId, uint skinId, Entity? source, int lifeTime)
    {
        if (GetBuff(resId) is not { } buff)
            return Create(resId, skinId, source, 1, lifeTime);

        if (!CanAdd(source, buff.Res))
            return null;

        if (buff.Lvl >= buff.LvlCnt && buff.Res.FullLvlFn is not [])
        {
            Remove(buff);
            FunctionManager.ExecFunction(buff.Res.FullLvlFn, Owner.GameContext, source, Owner);
            return null;
        }

        buff.IncLevel(source, lifeTime);
        return NotifyAdded(buff, source, true);
    }

    /// <summary>Like <see cref="IncBuffLevel"/>, but at the trigger level the buff is removed and true is returned.</summary>
    public bool IncBuffLevelAndTrigger(uint resId, uint skinId, Entity? source, int triggerLvl, int lifeTime)
    {
        if (GetBuff(resId) is not { } buff)
        {
            Create(resId, skinId, source, 1, lifeTime);
            return false;
        }

        if (!CanAdd(source, buff.Res))
            return false;

        if (buff.Lvl >= triggerLvl - 1)
        {
            Remove(buff);
            return true;
        }

        buff.IncLevel(source, lifeTime);
        NotifyAdded(buff, source, true);
        return false;
    }

    public void RefreshBuffTime(uint resId, Entity? source)
    {
        if (GetBuff(resId) is { } buff && CanAdd(source, buff.Res))
            buff.RefreshTime(source);
    }

    public void ExtensionBuffTime(uint resId, Entity? source, int extTime, int maxTime)
    {
        if (GetBuff(resId) is { } buff && CanAdd(source, buff.Res))
            buff.ExtensionTime(source, extTime, maxTime);
    }

    public bool RemoveBuff(uint resId)
    {
        if (GetBuff(resId) is not { } buff)
            return false;

        Remove(buff);
        return true;
    }

    /// <summary>Returns true only if this was the last source, so that the whole buff was removed.</summary>
    public bool RemoveBuff(uint resId, Entity? source)
    {
        if (GetBuff(resId) is not { } buff || !buff.RemoveSource(source) || buff.SourceList != null)
            return false;

        Remove(buff);
        return true;
    }

    public bool HasBuff(uint resId) => GetBuff(resId) != null;
    public bool HasBuffFromSource(uint resId, Entity? src) => GetBuff(resId)?.HasSource(src) ?? false;

    public Buff? GetBuff(uint resId)
    {
        foreach (var buff in BuffList)
        {
            if (buff.ResId == resId)
                return buff;
        }

        return null;
    }

    public bool HasActionFlag(BuffActionFlag flag)
    {
        foreach (var buff in BuffList)
        {
            if ((buff.ActionFlag & flag) != 0)
                return true;
        }

        return false;
    }

    /// <summary>Removes all buffs without raising events.</summary>
    public void Reset()
    {
        BuffAddDelg = null;
        BuffRemoveDelg = null;
        Clear();
        BuffFilter = null;
        RecycleRemoved();
        _forbidActionFlags.Clear();
        ForbidActionFlag = 0;
        _updateNode?.Removed = true;
        _updateNode = null;
    }

    public void Clear()
    {
        while (BuffList is [var first, ..])
            Remove(first);
    }

    public void UpdateFrame()
    {
        RecycleRemoved();
        if (BuffList.Count == 0 || !Owner.Enabled)
            return;

        for (_updateCursor = default; _updateCursor.Next(BuffList) is { } buff;)
            buff.UpdateFrame();

        for (_updateCursor = default; _updateCursor.Next(BuffList) is { } buff;)
        {
            if (buff.SourceList == null)
                Remove(buff);
        }
    }

    private Buff? Create(uint resId, uint skinId, Entity? source, int lvl, int lifeTime)
    {
        // An entity that is being destroyed accepts no buffs, even if its last buffs add others when they end.
        if (!Owner.Initialized || ResMetaManager<BuffRes>.Instance.GetRes(resId) is not { } res || !CanAdd(source, res))
            return null;

        _updateNode ??= Owner.GameContext.UpdateMdl.AddUpdator(FrameUpdatePriority.Buff, this);
        var buff = ObjectPool<Buff>.DefaultAlloc();
        BuffList.Add(buff);
        buff.Initialize(source, Owner, res, skinId, lvl, lifeTime);
        if (NotifyAdded(buff, source, false) == null)
            return null;

        if ((res.RecordFlag & eBuffRecordFlag.Obtain) != 0 && Owner.Unit is ComPlayerUnit)
            Owner.OwnerPlayer?.Stat.IncStat(Msg.CONDTYPE.GetBuff, (int)resId, 1);

        return buff;
    }

    /// <summary>Removable buffs can be rejected.</summary>
    private bool CanAdd(Entity? source, BuffRes res)
    {
        if (!res.Removable)
            return true;

        if (Owner.Abnormity.Check(EntityAbnormityType.ForbidNormalBuff))
            return false;

        foreach (var filter in Delegate.EnumerateInvocationList(BuffFilter))
        {
            if (!filter(source, res))
                return false;
        }

        return true;
    }

    /// <summary>Returns null if the buff was already removed by its own actions.</summary>
    private Buff? NotifyAdded(Buff buff, Entity? source, bool readd)
    {
        if (buff.IsOver)
            return null;

        BuffAddDelg.Raise(buff, source, readd);
        return buff;
    }

    private void Remove(Buff buff)
    {
        // Listeners may remove the buff again while it is being removed.
        if (!buff.IsOver)
        {
            BuffRemoveDelg.Raise(buff);
            buff.Uninitialize();
        }

        if (_updateCursor.Remove(BuffList, buff))
            _removed.Add(buff);
    }

    // Deferred, because a buff may be removed during its own update.
    private void RecycleRemoved()
    {
        foreach (var buff in _removed)
            ObjectPool<Buff>.DefaultRecycle(buff);

        _removed.Clear();
    }
}
