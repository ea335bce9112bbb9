namespace Skirmish.Battle;

/// <content>Taking away removable buffs, or only what they do.</content>
public sealed partial class BuffContainer
{
    // For buffs that bring each other back when they go.
    private const int MostRemoved = 256;

    private readonly List<BuffActionFlag> _forbidActionFlags = [];

    /// <summary>Categories of actions that do not start at present.</summary>
    public BuffActionFlag ForbidActionFlag { get; private set; }

    public void ClearRemovableBuffs() => ClearRemovableBuffs(BuffTypeMask.All);
    public int ClearRemovableBuffs(BuffTypeMask mask) => Cleanse(mask, null);

    /// <summary>A buff that does nothing any more is removed. Answers how many were.</summary>
    public int StopRemovableBuffActions(BuffTypeMask mask, BuffActionFlag flag) => Cleanse(mask, flag);

    /// <summary>Counts: each needs its own <see cref="RemoveForbid"/>.</summary>
    public void AddForbid(BuffActionFlag flag)
    {
        var added = flag & ~ForbidActionFlag;
        _forbidActionFlags.Add(flag);
        ForbidActionFlag |= flag;
        if (added != 0)
            StopRemovableBuffActions(BuffTypeMask.All, added);
    }

    /// <summary>What was stopped stays so until the buff is refreshed.</summary>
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
        for (var i = 0; i < BuffList.Count && removed < MostRemoved;)
        {
            var buff = BuffList[i];
            var fits = buff.Removable && mask.Contains(buff.Res.BuffType);
            if (!fits || (flag is { } stopped && buff.StopActions(stopped)))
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
