namespace Skirmish.Battle;

/// <summary>An object in the battle, with an id, a camp, an owner and the components of its record. Entities are pooled.</summary>
public partial class Entity : IPoolObject
{
    /// <summary>Raised with the entity and its new camp.</summary>
    public Action<Entity, uint>? CampChangeCallback;
    public Action<Entity>? DestroyCallback;

    /// <summary>Raised with the old and the new direct owner.</summary>
    public Action<Entity?, Entity?>? OwnerChangeCallback;

    public readonly EntityAttr Attr;
    public readonly EntityAbnormity Abnormity = new();
    public readonly BuffContainer Buff;

    private PoolObjectHandle<Entity> _owner;

    public Entity()
    {
        Attr = new EntityAttr(this);
        Buff = new BuffContainer(this);
        View = BattleHost.View.CreateEntityView(this);
    }

    public uint PoolVersion { get; set; }

    /// <summary>0 if the entity is not registered.</summary>
    public uint ID { get; set; }
    public EntityRes Res { get; private set; } = null!;
    public uint ResID => Res.ResID;
    public uint GroupId => Res.GroupId;
    public uint SkinId { get; private set; }
    public bool Initialized { get; private set; }
    public GameContext GameContext { get; private set; } = null!;
    public BattlePlayer? OwnerPlayer { get; private set; }
    public int CreateFrame { get; private set; }
    public int LifeTimeMs => GameContext.FrameSynchr.MsSince(CreateFrame);

    /// <summary>Created once for each pooled object and reused.</summary>
    public IEntityView View { get; }

    public uint CampId
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            CampChangeCallback.Raise(this, value);
            Unit?.RefreshViewCamp();
        }
    }

    public bool Enabled
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            for (var i = 0; i < Components.Count; i++)
                Components[i].RefreshState();

            View.OnEntityStateChange();
        }
    }

    /// <summary>True if the entity will be destroyed at the end of the frame.</summary>
    public bool Destroyed
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            if (value)
                DestroyCallback.Raise(this);
        }
    }

    public Entity? DirectOwner
    {
        get => _owner.Value;
        set
        {
            var old = _owner.Value;
            if (old == value)
                return;

            _owner = new PoolObjectHandle<Entity>(value);
            OwnerChangeCallback.Raise(old, value);
        }
    }

    public void Initialize(GameContext context, EntityRes res, EntityCreateInfo createInfo)
    {
        if (Initialized)
            return;

        // Remove the callbacks first, so that the assignments below raise no events. The entity is still disabled from its previous use.
        DestroyCallback = null;
        OwnerChangeCallback = null;
        CampChangeCallback = null;
        Initialized = true;
        GameContext = context;
        Res = res;
        Destroyed = false;
        SkinId = createInfo.SkinId;
        CampId = createInfo.CampId;
        _owner = createInfo.Owner;
        OwnerPlayer = createInfo.OwnerPlayer;
        CreateFrame = context.FrameSynchr.CurrentFrame;

        View.PreInitialize(this, res, createInfo);
        AddComponents(createInfo);
        View.Initialize();
        Enabled = createInfo.Enabled;
    }

    public void Uninitalize()
    {
        Destroyed = true;
        View.Uninitialize();
        if (!Initialized)
            return;

        Enabled = false;
        Initialized = false;
        Buff.Reset();
        RemoveComponents();
        Abnormity.Reset();
        Attr.Reset();
        View.PostUninitialize();
    }

    /// <summary>Disables the entity immediately and destroys it at the end of the frame.</summary>
    public void DestroySelf()
    {
        Enabled = false;
        GameContext.EntityMgr.DestroyEntity(this);
    }

    public void OnAlloc()
    {
    }

    public void OnRecycle()
    {
    }
}
