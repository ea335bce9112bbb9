namespace Skirmish.Battle;

/// <summary>A camp's home. While it is locked nobody leaves it; later nobody else stays in it.</summary>
public abstract partial class BornPoint : IFrameUpdator
{
    public GameContext Context { get; private set; } = null!;
    public BornPointInfo Info { get; private set; } = null!;
    public bool Enabled
    {
        get => throw new NotSupportedException("BornPoint.Enabled");
        set => throw new NotSupportedException("BornPoint.Enabled");
    }
    public bool Locked
    {
        get => throw new NotSupportedException("BornPoint.Locked");
        set => throw new NotSupportedException("BornPoint.Locked");
    }

    /// <summary>0 when it is open or never opens by itself.</summary>
    public int UnlockCountDownMs => throw new NotSupportedException("BornPoint.UnlockCountDownMs");

    public virtual bool ShowEntity => false;
    public virtual Vector2d ShowEntityPos => Info.Pos;

    /// <summary>The key of its look, with {0} for the theme.</summary>
    public virtual string PerformerRes => "";

    public virtual void Initialize(GameContext context, BornPointInfo info, uint themeId) => throw new NotSupportedException("BornPoint.Initialize");
    public virtual void Uninitialize() => throw new NotSupportedException("BornPoint.Uninitialize");
    public virtual void UpdateFrame() => throw new NotSupportedException("BornPoint.UpdateFrame");
    public void PostUpdateFrame() => throw new NotSupportedException("BornPoint.PostUpdateFrame");

    public abstract Vector2d GetRandomPos();
    public abstract bool IsInBornPoint(Vector2d pos);

    /// <summary>The nearest place at which a body of the radius lies inside.</summary>
    public abstract Vector2d ComputeLock(Vector2d pos, long radius);

    /// <summary>The nearest ground outside, or the place itself when it lies there.</summary>
    public abstract Vector2d FindNearestOuterGround(Vector2d pos);

    protected abstract void CreateCollider();

    protected virtual void OnEnable() => throw new NotSupportedException("BornPoint.OnEnable");
    protected virtual void OnDisabe() => throw new NotSupportedException("BornPoint.OnDisabe");
    protected virtual void OnLock() => throw new NotSupportedException("BornPoint.OnLock");
    protected virtual void OnUnlock() => throw new NotSupportedException("BornPoint.OnUnlock");
}
