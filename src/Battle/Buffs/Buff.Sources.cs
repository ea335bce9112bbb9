namespace Skirmish.Battle;

/// <content>Who gave the buff, and whose level counts.</content>
public sealed partial class Buff
{
    /// <summary>Newest first. A buff without sources is over.</summary>
    public BuffSourceInfo? SourceList;

    private BuffSourceInfo? _mainSource;
    private PoolObjectHandle<Entity> _latestSource;

    /// <summary>The entity whose level counts, none when it is gone.</summary>
    public Entity? MainSource => _latestSource.Value;
    public int Lvl => _mainSource?.Lvl ?? 1;
    public int LifeTimeMs => _mainSource?.LifeTimeMs ?? 0;
    public int LeftTimeMs => _mainSource == null ? 0 : _mainSource.LifeTimeMs - FrameSynchr.MsSince(_mainSource.RefreshFrame);

    /// <summary>
    /// A new application. A higher level takes over, and so does another source of the same level; any other application
    /// only refreshes what the buff does.
    /// </summary>
    public void Refresh(Entity? newSource, int lvl, int lifeTime)
    {
        if (IsOver)
            return;

        lvl = Math.Min(LvlCnt, lvl);
        var oldLvl = _mainSource?.Lvl ?? lvl;
        var source = RenewSource(newSource, lvl, lifeTime);
        if (lvl < oldLvl || !SetSource(source, force: lvl > oldLvl))
            RefreshActions();
    }

    /// <summary>One level more than the main source has, whoever raises it.</summary>
    public void IncLevel(Entity? newSource, int lifeTime) => Refresh(newSource, Lvl + 1, lifeTime);

    public bool HasSource(Entity? src) => FindSource(src) != null;

    /// <summary>Whether somebody who gave the buff has the same owner as the entity.</summary>
    public bool IsFromOwnerOf(Entity? entity)
    {
        if (entity == null)
            return false;

        var owner = entity.GetOwnerEntity();
        var source = SourceList;
        while (source != null && source.Entity.Value.GetOwnerEntity() != owner)
            source = source.Next;

        return source != null;
    }

    public void RefreshTime(Entity? source) => FindSource(source)?.RefreshFrame = FrameSynchr.CurrentFrame;

    /// <summary>The cap is for the whole life time, not for what is left of it.</summary>
    public void ExtensionTime(Entity? source, int extTime, int maxTime)
    {
        if (FindSource(source) is not { } info)
            return;

        info.LifeTimeMs += extTime;
        if (maxTime > 0)
            info.LifeTimeMs = Math.Min(info.LifeTimeMs, maxTime);
    }

    public bool RemoveSource(Entity? source)
    {
        if (FindSource(source) is not { } info)
            return false;

        info.RemoveFromListS(ref SourceList);
        if (info == _mainSource)
            ChooseSource();

        info.Recycle();
        return true;
    }

    // A source that is gone reads as none, and so do all others that are gone.
    private BuffSourceInfo? FindSource(Entity? entity)
    {
        var source = SourceList;
        while (source != null && source.Entity.Value != entity)
            source = source.Next;

        return source;
    }

    private BuffSourceInfo RenewSource(Entity? entity, int lvl, int lifeTime)
    {
        var source = FindSource(entity);
        if (source == null)
        {
            source = BuffSourceInfo.Alloc(entity);
            source.AddToListS(ref SourceList);
        }

        source.Lvl = lvl;
        source.RefreshFrame = FrameSynchr.CurrentFrame;
        source.LvlRes = Res.GetLevel(lvl);
        source.LifeTimeMs = GetLifeTime(lifeTime > 0 ? lifeTime : source.LvlRes.LifeTimeMs);
        return source;
    }

    private int GetLifeTime(int configured)
    {
        if (configured <= 0 || (Res.Flag & BuffFlag.TimeEffectByAttr) == 0)
            return configured;

        return (int)Math.Max(1, FixedMath.FixMul(configured, Owner!.Attr.GetAttrValue(AttrType.BuffTimeRatio)));
    }

    private void ExpireSources()
    {
        BuffSourceInfo? expiredMain = null;
        ref var link = ref SourceList;
        while (link is { } source)
        {
            if (source.LifeTimeMs <= 0 || FrameSynchr.MsSince(source.RefreshFrame) < source.LifeTimeMs)
            {
                link = ref source.Next;
                continue;
            }

            link = source.Next;
            if (source == _mainSource)
                expiredMain = source;
            else
                source.Recycle();
        }

        if (expiredMain == null)
            return;

        ChooseSource();
        expiredMain.Recycle();
    }

    /// <summary>The highest level, then the latest application, then the newest source.</summary>
    private void ChooseSource()
    {
        var best = SourceList;
        for (var source = best?.Next; source != null; source = source.Next)
        {
            if ((source.Lvl, source.RefreshFrame).CompareTo((best!.Lvl, best.RefreshFrame)) > 0)
                best = source;
        }

        SetSource(best, force: false);
    }
}
