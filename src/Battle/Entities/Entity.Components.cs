namespace Skirmish.Battle;

/// <content>The components. Each component with a property here sets it when it is initialized.</content>
public partial class Entity
{
    private const int ComponentCapacity = 8;

    public readonly List<ComBase> Components = new(ComponentCapacity);

    /// <summary>Never null. Created before all other components.</summary>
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

    /// <summary>The first component of this type. Null if there is none.</summary>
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

    /// <summary>Removes the components in reverse order, because a component may use earlier ones until it is uninitialized.</summary>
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
