namespace Skirmish.Battle;

/// <summary>
/// An active crystal (charm) of a player. To add a kind, derive from <see cref="Crystal{TMeta}"/> and specify the class of its settings
/// with <c>[ResMeta]</c>.
/// </summary>
[TypeRegister(typeof(Crystal), ignoreThisType: true)]
public abstract class Crystal
{
    /// <summary>Raised when the effect of the crystal is triggered.</summary>
    public Action? TriggerCallback;

    public BattlePlayer Player { get; private set; } = null!;

    /// <summary>Null for a crystal inside a <see cref="CrystalFunctionGroup"/>.</summary>
    public CrystalRes? Res { get; private set; }
    public CrystalLevelRes LvlRes { get; private set; } = null!;

    /// <summary>Zero-based.</summary>
    public int Level { get; private set; }
    public GameContext Context => Player.Context;

    /// <summary>The entity that the crystal affects. Null while it is detached.</summary>
    public Entity? Entity
    {
        get;
        set
        {
            if (field == value)
                return;

            if (field != null)
                OnDetach();

            field = value;
            if (value != null)
                OnAttach();
        }
    }

    /// <summary>The state that is shown on the crystal's icon.</summary>
    public virtual CrystalState State => CrystalState.Normal;
    public virtual int StateLvl => 0;

    /// <summary>The remaining part of the cooldown, from 1.0 to 0.</summary>
    public virtual long CurRatio => 0;
    public virtual string? RatioText => null;

    public virtual void Warmup(CrystalLevelRes res, uint skinId)
    {
    }

    public virtual void Initialize(BattlePlayer player, CrystalRes res, int level)
    {
        Res = res;
        Initialize(player, res.LvlRes[Math.Min(level, res.LvlRes.Length - 1)], level);
    }

    public virtual void Initialize(BattlePlayer player, CrystalLevelRes res, int level)
    {
        Player = player;
        LvlRes = res;
        Level = level;
    }

    public void Uninitialize()
    {
        Entity = null;
        OnUninitialize();
        TriggerCallback = null;
        Player = null!;
    }

    public virtual void UpdateFrame()
    {
    }

    public void NotifyTrigger() => TriggerCallback.Raise();

    public static CrystalRes? GetCrystalRes(uint id) => ResMetaManager<CrystalRes>.Instance.GetRes(id);

    /// <summary>Levels start at 1 and are clamped to the last one.</summary>
    public static CrystalLevelRes? GetCrystalRes(uint id, uint lvl) =>
        GetCrystalRes(id) is { } res ? res.LvlRes[Math.Min((int)lvl - 1, res.LvlRes.Length - 1)] : null;

    protected bool IsDead => Entity?.Unit is { IsAlive: false };
    protected int FrameMs => Context.FrameSynchr.MsPerFrame;

    protected int MsSince(int frame) => Context.FrameSynchr.MsSince(frame);
    protected static string ToSeconds(int ms) => Utility.ToCachedString((ms + 999) / 1000);

    /// <summary>Adds a buff with the level of the crystal and the life time of the buff's record.</summary>
    protected void AddBuff(uint id, Entity target) => target.Buff.AddBuff(id, Entity!.SkinId, Entity, Level + 1, 0);

    protected virtual void OnUninitialize()
    {
    }

    protected virtual void OnAttach()
    {
    }

    protected virtual void OnDetach()
    {
    }
}

/// <summary>A crystal with settings.</summary>
public abstract class Crystal<TMeta> : Crystal
    where TMeta : class
{
    protected TMeta Meta { get; private set; } = null!;

    public sealed override void Warmup(CrystalLevelRes res, uint skinId)
    {
        if (res.Meta is TMeta meta)
            Warmup(meta, skinId);
    }

    public override void Initialize(BattlePlayer player, CrystalLevelRes res, int level)
    {
        base.Initialize(player, res, level);
        Meta = (res.Meta as TMeta)!;
        OnInitialize();
    }

    protected virtual void Warmup(TMeta meta, uint skinId)
    {
    }

    protected virtual void OnInitialize()
    {
    }
}
