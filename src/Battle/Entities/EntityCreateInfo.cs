namespace Skirmish.Battle;

/// <summary>The parameters for creating an entity.</summary>
/// <param name="metas">Initial capacity for <see cref="DynamicMetas"/>.</param>
public class EntityCreateInfo(int metas = 0)
{
    public BattlePlayer? OwnerPlayer;
    public PoolObjectHandle<Entity> Owner;
    public uint ResId;
    public uint SkinId;
    public uint CampId;
    public Vector2d Pos;
    public long HeightPos;
    public long Scale = FixedMath.One;
    public long Angle;
    public bool Enabled = true;

    /// <summary>Settings for this entity only. Its components read them with <see cref="GetMeta{T}"/>.</summary>
    public readonly List<object?> DynamicMetas = new(metas);

    /// <summary>Component classes that are added after those of the record.</summary>
    public readonly List<Type> DynamicComs = [];

    /// <summary>Resets all values, so that the object can be reused for the next entity.</summary>
    public void Reset()
    {
        OwnerPlayer = null;
        Owner = null;
        (ResId, SkinId, CampId) = (0, 0, 0);
        Pos = Vector2d.Zero;
        HeightPos = 0;
        Scale = FixedMath.One;
        Angle = 0;
        Enabled = true;
        DynamicMetas.Clear();
        DynamicComs.Clear();
    }

    public void AddMeta(object meta) => DynamicMetas.Add(meta);

    public void AddMetas(object?[]? metas) => DynamicMetas.AddRange(metas ?? []);

    public void AddCom(Type type) => DynamicComs.Add(type);

    public void AddComs(Type[]? types) => DynamicComs.AddRange(types ?? []);

    public T? GetMeta<T>()
        where T : class
    {
        foreach (var meta in DynamicMetas)
        {
            if (meta is T found)
                return found;
        }

        return null;
    }
}
