using System.Reflection;

namespace Skirmish.Battle;

/// <summary>The attributes of one entity. Each one is created when it is initialized or first changed.</summary>
public class EntityAttr(Entity owner)
{
    /// <summary>Indexed by attribute type. Null if the number is not an attribute.</summary>
    private static readonly AttrConfigAttribute?[] AttrConfigs = ReadConfigs();

    private readonly BaseAttr?[] _attrs = new BaseAttr?[(int)AttrType.Max];

    public Entity Owner { get; } = owner;

    /// <summary>Never null if <paramref name="create"/> is true and the type is not <c>None</c>.</summary>
    public BaseAttr? GetAttr(AttrType t, bool create)
    {
        var attr = _attrs[(int)t];
        return attr == null && create && t != AttrType.None ? Create(t, GetAttrDefaultValue(t)) : attr;
    }

    /// <summary>Sets the base value and returns the attribute.</summary>
    public BaseAttr InitAttrAttr(AttrType t, long baseValue)
    {
        if (_attrs[(int)t] is not { } attr)
            return t == AttrType.None ? null! : Create(t, baseValue);

        attr.SetBaseValue(baseValue, null);
        return attr;
    }

    /// <summary>Returns the default value if the attribute was never changed.</summary>
    public long GetAttrValue(AttrType t) => _attrs[(int)t] is { } attr ? attr.Value : GetAttrDefaultValue(t);

    public long GetAttrParamValue(AttrType t, AttrParam param)
    {
        if (_attrs[(int)t] is { } attr)
            return attr.GetParamValue(param);

        return param == AttrParam.Base ? GetAttrDefaultValue(t) : 0;
    }

    /// <summary>The value divided by its base value.</summary>
    public long GetAttrRelativeValue(AttrType t)
    {
        var baseValue = _attrs[(int)t]?.GetParamValue(AttrParam.Base) ?? 0;
        return baseValue == 0 ? FixedMath.One : FixedMath.FixDiv(GetAttrValue(t), baseValue);
    }

    /// <summary>The value divided by its maximum, which is another attribute. 1.0 without one, 0 if the type is not an attribute.</summary>
    public long GetAttrRatio(AttrType t)
    {
        if (_attrs[(int)t] is { } attr)
            return attr.ValueRatio;

        if (AttrConfigs[(int)t] is not { } config)
            return 0;

        return config.RangeType == AttrType.None
            ? FixedMath.One
            : FixedMath.FixDiv(config.DefaultValue, GetAttrValue(config.RangeType));
    }

    public void ChangeAttr(AttrType t, AttrParam param, long chg, Entity? causer, bool inv) =>
        GetAttr(t, true)?.ChangeValue(param, chg, causer, inv);

    public void Reset()
    {
        foreach (ref var attr in _attrs.AsSpan())
        {
            if (attr == null)
                continue;

            attr.Uninitialize();
            attr.Recycle();
            attr = null;
        }
    }

    public static AttrStrategy GetAttrStrategy(AttrType t) => AttrConfigs[(int)t]?.Strategy ?? AttrStrategy.Normal;
    public static long GetAttrDefaultValue(AttrType t) => AttrConfigs[(int)t]?.DefaultValue ?? 0;

    private BaseAttr Create(AttrType t, long initialValue)
    {
        BaseAttr attr = t > AttrType.NormalEnd ? ObjectPool<DynamicAttr>.DefaultAlloc() : ObjectPool<NormalAttr>.DefaultAlloc();
        attr.Initialize(initialValue, GetAttr(AttrConfigs[(int)t]?.RangeType ?? AttrType.None, true));
        return _attrs[(int)t] = attr;
    }

    private static AttrConfigAttribute?[] ReadConfigs()
    {
        var configs = new AttrConfigAttribute?[(int)AttrType.Max];
        foreach (var field in typeof(AttrType).GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            if (field.GetFirstAttr<AttrConfigAttribute>(inherit: false) is { } config)
                configs[(int)field.GetRawConstantValue()!] = config;
        }

        return configs;
    }
}
