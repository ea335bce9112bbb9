namespace Skirmish.Battle;

/// <summary>The buffs of one entity, one of a kind. A life time of 0 or less means that of the buff's level.</summary>
public sealed partial class BuffContainer(Entity owner) : IFrameUpdator
{
    /// <summary>The buff, its source and whether it was there before.</summary>
    public Action<Buff, Entity?, bool>? BuffAddDelg;

    /// <summary>Raised before the buff is torn down.</summary>
    public Action<Buff>? BuffRemoveDelg;

    /// <summary>Each subscriber may refuse a removable buff.</summary>
    public Func<Entity?, BuffRes, bool>? BuffFilter;

    private readonly List<Buff> _removed = new(InitialCapacity.Small);
    private SafeLinkNode<IFrameUpdator>? _updateNode;
    private ListCursor _updates;

    public Entity Owner { get; } = owner;

    /// <summary>In the order of their creation.</summary>
    public List<Buff> BuffList { get; } = new(InitialCapacity.Small);

    /// <summary>Adds the buff or refreshes it; none when it is refused or unknown.</summary>
    public Buff? AddBuff(uint resId, uint skinId, Entity? source, int lvl, int lifeTime)
    {
        if (GetBuff(resId) is not { } buff)
            return Create(resId, skinId, source, lvl, lifeTime);

        if (!Admits(source, buff.Res))
            return null;

        buff.Refresh(source, lvl, lifeTime);
        return Announce(buff, source, true);
    }

    /// <summary>For a buff that lasts as long as a condition: adds it again when something else, as a rebirth, has removed it.</summary>
    public void KeepBuff(uint resId, uint skinId, Entity source, int lvl)
    {
        if (resId != 0 && !HasBuffFromSource(resId, source))
            AddBuff(resId, skinId, source, lvl, 0);
    }

    /// <summary>Adds the buff or raises it by a level. One that is full may give way to functions instead.</summary>
    public Buff? IncBuffLevel(uint resId, uint skinId, Entity? source, int lifeTime)
    {
        if (GetBuff(resId) is not { } buff)
            return Create(resId, skinId, source, 1, lifeTime);

        if (!Admits(source, buff.Res))
            return null;

        if (buff.Lvl >= buff.LvlCnt && buff.Res.FullLvlFn is not [])
        {
            Remove(buff);
            FunctionManager.ExecFunction(buff.Res.FullLvlFn, Owner.GameContext, source, Owner);
            return null;
        }

        buff.IncLevel(source, lifeTime);
        return Announce(buff, source, true);
    }

    /// <summary>As <see cref="IncBuffLevel"/>, but reaching the level removes the buff and answers true.</summary>
    public bool IncBuffLevelAndTrigger(uint resId, uint skinId, Entity? source, int triggerLvl, int lifeTime)
    {
        if (GetBuff(resId) is not { } buff)
        {
            Create(resId, skinId, source, 1, lifeTime);
            return false;
        }

        if (!Admits(source, buff.Res))
            return false;

        if (buff.Lvl >= triggerLvl - 1)
        {
            Remove(buff);
            return true;
        }

        buff.IncLevel(source, lifeTime);
        Announce(buff, source, true);
        return false;
    }

    public void RefreshBuffTime(uint resId, Entity? source)
    {
        if (GetBuff(resId) is { } buff && Admits(source, buff.Res))
            buff.RefreshTime(source);
    }

    public void ExtensionBuffTime(uint resId, Entity? source, int extTime, int maxTime)
    {
        if (GetBuff(resId) is { } buff && Admits(source, buff.Res))
            buff.ExtensionTime(source, extTime, maxTime);
    }

    public bool RemoveBuff(uint resId)
    {
        if (GetBuff(resId) is not { } buff)
            return false;

        Remove(buff);
        return true;
    }

    /// <summary>True only when this was the last source and the buff is gone.</summary>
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

    /// <summary>Nobody hears of the buffs that end here.</summary>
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

        for (_updates = default; _updates.Next(BuffList) is { } buff;)
            buff.UpdateFrame();

        for (_updates = default; _updates.Next(BuffList) is { } buff;)
        {
            if (buff.SourceList == null)
                Remove(buff);
        }
    }

    private Buff? Create(uint resId, uint skinId, Entity? source, int lvl, int lifeTime)
    {
        // An entity at its end takes no more buffs, whatever its last ones start when they go.
        if (!Owner.Initialized || ResMetaManager<BuffRes>.Instance.GetRes(resId) is not { } res || !Admits(source, res))
            return null;

        _updateNode ??= Owner.GameContext.UpdateMdl.AddUpdator(FrameUpdatePriority.Buff, this);
        var buff = ObjectPool<Buff>.DefaultAlloc();
        BuffList.Add(buff);
        buff.Initialize(source, Owner, res, skinId, lvl, lifeTime);
        if (Announce(buff, source, false) == null)
            return null;

        if ((res.RecordFlag & eBuffRecordFlag.Obtain) != 0 && Owner.Unit is ComPlayerUnit)
            Owner.OwnerPlayer?.Stat.IncStat(Msg.CONDTYPE.GetBuff, (int)resId, 1);

        return buff;
    }

    /// <summary>Removable buffs can be kept off.</summary>
    private bool Admits(Entity? source, BuffRes res)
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

    /// <summary>Answers the buff, or none when its own actions removed it already.</summary>
    private Buff? Announce(Buff buff, Entity? source, bool readd)
    {
        if (buff.IsOver)
            return null;

        BuffAddDelg.Raise(buff, source, readd);
        return buff;
    }

    private void Remove(Buff buff)
    {
        // A buff may be removed once more from what happens at its end.
        if (!buff.IsOver)
        {
            BuffRemoveDelg.Raise(buff);
            buff.Uninitialize();
        }

        if (_updates.Remove(BuffList, buff))
            _removed.Add(buff);
    }

    // Not at once: a buff may be removed in the middle of its own update.
    private void RecycleRemoved()
    {
        foreach (var buff in _removed)
            ObjectPool<Buff>.DefaultRecycle(buff);

        _removed.Clear();
    }
}
