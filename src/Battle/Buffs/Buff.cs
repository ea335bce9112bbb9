namespace Skirmish.Battle;

/// <summary>
/// One buff on one entity. It can have several sources, each with its own level and life time. The strongest one is the main source, and
/// its level decides which actions run. Buffs are pooled, so keep the id instead of a reference.
/// </summary>
public sealed partial class Buff
{
    private PoolObjectHandle<Entity> _owner;
    private uint _soundHandle;

    public Entity? Owner => _owner.Value;
    public BuffRes Res { get; private set; } = null!;
    public uint ResId => Res.ResId;

    /// <summary>The skin of the first application. Later ones do not change it.</summary>
    public uint SkinId { get; private set; }
    public int LvlCnt => Res.Acts.Length;
    public bool Removable => Res.Removable;
    public IFrameSynchr FrameSynchr { get; private set; } = null!;
    public int StartFrame { get; private set; }

    /// <summary>True when the buff is being removed or was removed. Its actions cannot revive it.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Milliseconds since the first application.</summary>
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

    /// <summary>True if a multiple of the effect interval was reached in this frame, counted from the creation of the buff.</summary>
    private bool IsEffectDue() =>
        Res.EffectIntervalMs > 0
        && LastTimeMs >= FrameSynchr.MsPerFrame
        && FrameSynchr.HasTicked(LastTimeMs, Res.EffectIntervalMs);
}
