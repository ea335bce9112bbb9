namespace Skirmish.Battle;

/// <content>Removes removable buffs, or stops some of their actions.</content>
public sealed partial class BuffContainer
{
    // Limit for buffs that add each other again when they are removed.
    private const int MaxRemoved = 256;

    private readonly List<BuffActionFlag> _forbidActionFlags = [];

    /// <summary>Actions with one of these flags do not start.</summary>
    public BuffActionFlag ForbidActionFlag { get; private set; }

    public void ClearRemovableBuffs() => ClearRemovableBuffs(BuffTypeMask.All);
    public int ClearRemovableBuffs(BuffTypeMask mask) => Cleanse(mask, null);

    /// <summary>Stops actions with one of the flags. Removes buffs that then have no running action, and returns their number.</summary>
    public int StopRemovableBuffActions(BuffTypeMask mask, BuffActionFlag flag) => Cleanse(mask, flag);

    /// <summary>Each call needs a matching call of <see cref="RemoveForbid"/>.</summary>
    public void AddForbid(BuffActionFlag flag)
    {
        var added = flag & ~ForbidActionFlag;
        _forbidActionFlags.Add(flag);
        ForbidActionFlag |= flag;
        if (added != 0)
            StopRemovableBuffActions(BuffTypeMask.All, added);
    }

    /// <summary>Stopped actions only start again when their buff is refreshed.</summary>
    public void RemoveForbid(BuffActionFlag flag)
    {
        _forbidActionFlags.Remove(flag);
        ForbidActionFlag = 0;
        foreach (var forbidden in _forbidActionFlags)
            ForbidActionFlag |= forbidden;
    }

    private int Cleanse(BuffTypeMask mask, BuffActionFlag? flag)
    {
        var removed = 0;
        for (var i = 0; i < BuffList.Count && removed < MaxRemoved;)
        {
            var buff = BuffList[i];
            var matches = buff.Removable && mask.Contains(buff.Res.BuffType);
            if (!matches || (flag is { } flags && buff.StopActions(flags)))
            {
                i++;
                continue;
            }

            Remove(buff);
            removed++;
        }

        return removed;
    }
}
