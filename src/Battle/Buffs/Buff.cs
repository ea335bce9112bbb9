namespace Skirmish.Battle;

/// <summary>One buff on one entity. Of its sources the strongest decides the level, and so the actions.</summary>
[TypeRegister(typeof(Buff), true)]
public partial class Buff
{
    /// <summary>The actions were rebuilt or refreshed.</summary>
    public Action? RefreshCallback;

    /// <summary>Newest first.</summary>
    public BuffSourceInfo? SourceList;

    private PoolObjectHandle<Entity> _owner;
    private PoolObjectHandle<Entity> _latestSource;

    public List<BuffAction> ActionList { get; } = [];

    public Entity? Owner => _owner.Value;

    /// <summary>The entity whose level counts, none when it is gone.</summary>
    public Entity? MainSource => _latestSource.Value;
    public BuffRes Res { get; private set; } = null!;
    public uint ResId => Res.ResId;
    public uint SkinId { get; private set; }
    public int LvlCnt => Res.Acts.Length;
    public int Lvl => throw new NotSupportedException("Buff.Lvl");
    public IFrameSynchr FrameSynchr { get; private set; } = null!;
    public int StartFrame { get; private set; }
    public int LastTimeMs => FrameSynchr.MsPerFrame * (FrameSynchr.CurrentFrame - StartFrame);
    public int LifeTimeMs => throw new NotSupportedException("Buff.LifeTimeMs");
    public int LeftTimeMs => throw new NotSupportedException("Buff.LeftTimeMs");
    public bool Removable => Res.Removable;

    /// <summary>The categories of all running actions.</summary>
    public BuffActionFlag ActionFlag { get; private set; }

    public virtual void Initialize(Entity? source, Entity target, BuffRes res, uint skinId, int lvl, int lifeTime) =>
        throw new NotSupportedException("Buff.Initialize");

    public virtual void Uninitialize() => throw new NotSupportedException("Buff.Uninitialize");
    public virtual bool RemoveSource(Entity? source) => throw new NotSupportedException("Buff.RemoveSource");
    public virtual void UpdateFrame() => throw new NotSupportedException("Buff.UpdateFrame");
}
