namespace Skirmish.Battle;

/// <content>The components. Each of the named ones sets its own place here while it is initialised.</content>
public partial class Entity
{
    private const int UsualComponents = 8;

    public readonly List<ComBase> Components = new(UsualComponents);

    /// <summary>Every entity has one, made before all others.</summary>
    public ComTransform2D Transform2D { get; set; } = null!;
    public ComPhysics2D? Physics2D { get; set; }
    public ComMovable? Movable { get; set; }
    public ComBullet? Bullet { get; set; }
    public ComGameUnit? Unit { get; set; }
    public ComUpgrade? Upgrade { get; set; }
    public ComSkill? Skill { get; set; }
    public ComWeaponCtrl? WeaponCtrl { get; set; }
    public ComTerrainHandler? TerrainHandler { get; set; }
    public ComTalent? Talent { get; set; }

    /// <summary>The first component that is a <typeparamref name="T"/>, or none.</summary>
    public T? GetComponent<T>()
        where T : class
    {
        foreach (var com in Components)
        {
            if (com is T found)
                return found;
        }

        return null;
    }

    public ComBase? GetComponent(Type type)
    {
        foreach (var com in Components)
        {
            if (type.IsInstanceOfType(com))
                return com;
        }

        return null;
    }

    public ComBase? GetComponent(string? name) =>
        TypeFactory.GetTypeByName(name) is { } type ? GetComponent(type) : null;

    private void AddComponents(EntityCreateInfo createInfo)
    {
        foreach (var com in Res.ComMetas)
            AddComponent(com.Type, com.Meta, com.Enable, createInfo);

        for (var i = 0; i < createInfo.DynamicComs.Count; i++)
            AddComponent(createInfo.DynamicComs[i], null, true, createInfo);
    }

    private void AddComponent(Type? type, object? resMeta, bool enable, EntityCreateInfo createInfo)
    {
        if (ComManager.AllocCom(this, type) is not { } com)
            return;

        Components.Add(com);
        com.Initialize(resMeta, createInfo);
        if (!enable)
            com.ModifySelfEnable(false);
    }

    /// <summary>The last first: a component may use those before it to the end.</summary>
    private void RemoveComponents()
    {
        for (var i = Components.Count - 1; i >= 0; i--)
        {
            var com = Components[i];
            com.Uninitialize();
            ComManager.RecycleCom(com);
            Components.RemoveAt(i);
        }
    }
}
