namespace Skirmish.Battle;

/// <summary>The buffs of one entity. A life time of 0 or less means that of the buff's level.</summary>
public partial class BuffContainer(Entity owner) : IFrameUpdator
{
    /// <summary>The buff, its source and whether it was there before.</summary>
    public Action<Buff, Entity?, bool>? BuffAddDelg;

    /// <summary>Raised before the buff is torn down.</summary>
    public Action<Buff>? BuffRemoveDelg;

    /// <summary>Each subscriber may refuse a removable buff.</summary>
    public Func<Entity?, BuffRes, bool>? BuffFilter;

    public Entity Owner { get; } = owner;
    public List<Buff> BuffList { get; } = [];

    /// <summary>Categories of actions that do not start at present.</summary>
    public BuffActionFlag ForbidActionFlag { get; private set; }

    /// <summary>Adds the buff or refreshes it; none when it is refused or unknown.</summary>
    public Buff? AddBuff(uint resId, uint skinId, Entity? source, int lvl, int lifeTime) => throw new NotSupportedException("BuffContainer.AddBuff");
    public Buff? IncBuffLevel(uint resId, uint skinId, Entity? source, int lifeTime) => throw new NotSupportedException("BuffContainer.IncBuffLevel");

    /// <summary>True when the raise reached the level, which removes the buff.</summary>
    public bool IncBuffLevelAndTrigger(uint resId, uint skinId, Entity? source, int triggerLvl, int lifeTime) => throw new NotSupportedException("BuffContainer.IncBuffLevelAndTrigger");
    public void RefreshBuffTime(uint resId, Entity? source) => throw new NotSupportedException("BuffContainer.RefreshBuffTime");
    public void ExtensionBuffTime(uint resId, Entity? source, int extTime, int maxTime) => throw new NotSupportedException("BuffContainer.ExtensionBuffTime");

    public bool RemoveBuff(uint resId) => throw new NotSupportedException("BuffContainer.RemoveBuff");

    /// <summary>True only when this was the last source and the buff is gone.</summary>
    public bool RemoveBuff(uint resId, Entity? source) => throw new NotSupportedException("BuffContainer.RemoveBuff");
    public void ClearRemovableBuffs() => throw new NotSupportedException("BuffContainer.ClearRemovableBuffs");
    public int ClearRemovableBuffs(BuffTypeMask mask) => throw new NotSupportedException("BuffContainer.ClearRemovableBuffs");
    public int StopRemovableBuffActions(BuffTypeMask mask, BuffActionFlag flag) => throw new NotSupportedException("BuffContainer.StopRemovableBuffActions");

    public bool HasBuff(uint resId) => GetBuff(resId) != null;
    public bool HasBuffFromSource(uint resId, Entity? src) => throw new NotSupportedException("BuffContainer.HasBuffFromSource");
    public Buff? GetBuff(uint resId) => throw new NotSupportedException("BuffContainer.GetBuff");
    public bool HasActionFlag(BuffActionFlag flag) => throw new NotSupportedException("BuffContainer.HasActionFlag");

    public void AddForbid(BuffActionFlag flag) => throw new NotSupportedException("BuffContainer.AddForbid");
    public void RemoveForbid(BuffActionFlag flag) => throw new NotSupportedException("BuffContainer.RemoveForbid");

    public void Reset() => throw new NotSupportedException("BuffContainer.Reset");
    public void Clear() => throw new NotSupportedException("BuffContainer.Clear");
    public void UpdateFrame() => throw new NotSupportedException("BuffContainer.UpdateFrame");
}
