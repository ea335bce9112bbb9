namespace Skirmish.Battle;

/// <content>The sources of the buff, and the main source among them.</content>
public sealed partial class Buff
{
    /// <summary>Newest first. A buff without sources ends.</summary>
    public BuffSourceInfo? SourceList;

    private BuffSourceInfo? _mainSource;
    private PoolObjectHandle<Entity> _latestSource;

    /// <summary>The entity that is the main source. Null if it no longer exists.</summary>
    public Entity? MainSource => _latestSource.Value;
    public int Lvl => _mainSource?.Lvl ?? 1;
    public int LifeTimeMs => _mainSource?.LifeTimeMs ?? 0;
    public int LeftTimeMs => _mainSource == null ? 0 : _mainSource.LifeTimeMs - FrameSynchr.MsSince(_mainSource.RefreshFrame);

    /// <summary>
    /// Applies the buff again. A higher level replaces the actions, and so does another source with the same level. Other applications only
    /// refresh the actions.
    /// </summary>
    public void Refresh(Entity? newSource, int lvl, int lifeTime)
    {
        if (IsOver)
            return;

        lvl = Math.Min(LvlCnt, lvl);
        var oldLvl = _mainSource?.Lvl ?? lvl;
        var source = AddOrRefreshSource(newSource, lvl, lifeTime);
        if (lvl < oldLvl || !SetSource(source, force: lvl > oldLvl))
            RefreshActions();
    }

    /// <summary>Applies the buff with one level more than the current one, for any source.</summary>
    public void IncLevel(Entity? newSource, int lifeTime) => Refresh(newSource, Lvl + 1, lifeTime);

    public bool HasSource(Entity? src) => FindSource(src) != null;

    /// <summary>True if a source of the buff has the same owner as the entity.</summary>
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

    /// <summary>Extends the life time. <paramref name="maxTime"/> limits the whole life time, not the remaining time.</summary>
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

    // Sources that no longer exist count as null, so they are all treated as the same source.
    private BuffSourceInfo? FindSource(Entity? entity)
    {
        var source = SourceList;
        while (source != null && source.Entity.Value != entity)
            source = source.Next;

        return source;
    }

    private BuffSourceInfo AddOrRefreshSource(Entity? entity, int lvl, int lifeTime)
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

    /// <summary>Chooses the source with the highest level, then the latest application, then the newest source.</summary>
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
