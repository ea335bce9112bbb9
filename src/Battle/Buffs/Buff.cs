namespace Skirmish.Battle;

/// <summary>
/// One buff on one entity. It may come from several sources, each with a level and a life time of its own; the strongest of
/// them is the main source, whose level decides what the buff does. Buffs are pooled: keep the id, not the object.
/// </summary>
public sealed partial class Buff
{
    private PoolObjectHandle<Entity> _owner;
    private uint _soundHandle;

    public Entity? Owner => _owner.Value;
    public BuffRes Res { get; private set; } = null!;
    public uint ResId => Res.ResId;

    /// <summary>That of the first application; later ones don't change it.</summary>
    public uint SkinId { get; private set; }
    public int LvlCnt => Res.Acts.Length;
    public bool Removable => Res.Removable;
    public IFrameSynchr FrameSynchr { get; private set; } = null!;
    public int StartFrame { get; private set; }

    /// <summary>It is going, or gone: nothing that its actions do at their end brings it back.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Since the first application.</summary>
    public int LastTimeMs => FrameSynchr.MsSince(StartFrame);

    public void Initialize(Entity? source, Entity target, BuffRes res, uint skinId, int lvl, int lifeTime)
    {
        RefreshCallback = null;
        IsOver = false;
        _owner = target;
        FrameSynchr = target.GameContext.FrameSynchr;
        Res = res;
        SkinId = skinId;
        StartFrame = FrameSynchr.CurrentFrame;
        _latestSource = default;
        if (res.Audio != "")
            _soundHandle = BattleHost.View.Sound(new SoundCall(res.Audio, skinId) { On = target });

        Refresh(source, lvl, lifeTime);
    }

    public void Uninitialize()
    {
        IsOver = true;
        if (_soundHandle != 0)
            BattleHost.View.StopSound(_soundHandle);

        _soundHandle = 0;
        SetSource(null, false);
        while (SourceList is { } source)
        {
            SourceList = source.Next;
            source.Recycle();
        }
    }

    public void UpdateFrame()
    {
        for (var i = 0; i < ActionList.Count; i++)
        {
            if (ActionList[i].IsActive)
                ActionList[i].UpdateFrame();
        }

        if (IsEffectDue())
        {
            for (var i = 0; i < ActionList.Count; i++)
            {
                if (ActionList[i].IsActive)
                    ActionList[i].OnEffect();
            }
        }

        ExpireSources();
    }

    /// <summary>Whether a multiple of the interval was reached in this frame. The first one counts from the creation.</summary>
    private bool IsEffectDue() =>
        Res.EffectIntervalMs > 0
        && LastTimeMs >= FrameSynchr.MsPerFrame
        && FrameSynchr.HasTicked(LastTimeMs, Res.EffectIntervalMs);
}
