namespace Skirmish.Battle;

/// <summary>
/// A component of an entity. To add a kind, derive a class and use its name in the record of an entity. <c>[ResMeta]</c> specifies the
/// class of the settings in the record, <c>[DynMeta]</c> that of the settings for a single entity.
/// </summary>
[TypeRegister(typeof(ComBase), ignoreThisType: true)]
public abstract class ComBase : PoolObject
{
    /// <summary>Raised with the new value of <see cref="Enabled"/>.</summary>
    public Action<bool>? StateChangeCallback;

    private byte _disableCnt;
    private SafeLinkNode<IFrameUpdator>? _updateNode;

    public Entity Entity { get; private set; } = null!;
    public IFrameSynchr FrameSynchr { get; private set; } = null!;

    /// <summary>True if the entity is enabled and the component is not disabled itself.</summary>
    public bool Enabled { get; private set; }
    public bool SelfEnabled => _disableCnt == 0;

    public void SetEntity(Entity? entity)
    {
        Entity = entity!;
        FrameSynchr = entity?.GameContext.FrameSynchr!;
    }

    public void Initialize(object? resMeta, EntityCreateInfo createInfo)
    {
        _disableCnt = 0;
        StateChangeCallback = null;
        SetMeta(resMeta);
        OnInitialize(createInfo);
    }

    public void Uninitialize() => OnUninitialize();

    /// <summary>Each call of AddDisable needs a matching call of RemoveDisable.</summary>
    public void AddDisable() => ModifySelfEnable(false);
    public void RemoveDisable() => ModifySelfEnable(true);

    public void ModifySelfEnable(bool enable)
    {
        if (enable)
            _disableCnt--;
        else
            _disableCnt++;

        RefreshState();
    }

    public void RefreshState()
    {
        var enabled = SelfEnabled && Entity.Enabled;
        if (enabled == Enabled)
            return;

        Enabled = enabled;
        if (enabled)
        {
            OnEnable();
        }
        else
        {
            StopUpdates();
            OnDisable();
        }

        StateChangeCallback.Raise(enabled);
    }

    /// <summary>Collects the assets that the record needs, for preloading. Called on an object that belongs to no entity.</summary>
    public virtual void Warmup(object? resMeta, uint skinId)
    {
    }

    protected virtual void OnInitialize(EntityCreateInfo createInfo)
    {
    }

    protected virtual void OnUninitialize()
    {
    }

    /// <summary>Components that need frame updates call <see cref="UpdateAt"/> here.</summary>
    protected virtual void OnEnable()
    {
    }

    protected virtual void OnDisable()
    {
    }

    /// <summary>Calls <see cref="IFrameUpdator.UpdateFrame"/> every frame until the component is disabled.</summary>
    protected void UpdateAt(FrameUpdatePriority priority) =>
        _updateNode = Entity.GameContext.UpdateMdl.AddUpdator(priority, (IFrameUpdator)this);

    private protected virtual void SetMeta(object? resMeta)
    {
    }

    private void StopUpdates()
    {
        if (_updateNode == null)
            return;

        _updateNode.Removed = true;
        _updateNode = null;
    }

    /// <summary>The first component in the entity record whose class is <paramref name="comType"/> or derives from it.</summary>
    public static ComResData? GetComRes(uint resId, Type comType)
    {
        var res = resId == 0 ? null : ResMetaManager<EntityRes>.Instance.GetRes(resId);
        foreach (var com in res?.ComMetas ?? [])
        {
            if (comType.IsAssignableFrom(com.Type))
                return com;
        }

        return null;
    }

    /// <summary>The first component settings in the entity record that have the type <typeparamref name="T"/>.</summary>
    public static T? GetComMeta<T>(EntityRes? res)
        where T : class
    {
        foreach (var com in res?.ComMetas ?? [])
        {
            if (com.Meta is T meta)
                return meta;
        }

        return null;
    }

    public static T? GetComMeta<T>(uint resId)
        where T : class => resId == 0 ? null : GetComMeta<T>(ResMetaManager<EntityRes>.Instance.GetRes(resId));
}
