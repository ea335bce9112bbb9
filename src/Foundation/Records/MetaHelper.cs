using System.Collections.Concurrent;

namespace Skirmish.Foundation;

/// <summary>Specifies the class that contains the parameters of this class and of its subclasses.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ResMetaAttribute(Type? metaType = null) : Attribute
{
    public Type? MetaType { get; } = metaType;
}

/// <summary>Specifies the classes of the data that a component can get for a single entity when the entity is created.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DynMetaAttribute(params Type[] metaTypes) : Attribute
{
    public Type[] MetaTypes { get; } = metaTypes;
}

public static class MetaHelper
{
    private static readonly ConcurrentDictionary<Type, Type?> ResMetaTypeTable = new();
    private static readonly ConcurrentDictionary<Type, Type[]> DynMetaTypeTable = new();

    public static Type? GetResMetaType(Type? t) =>
        t is null ? null : ResMetaTypeTable.GetOrAdd(t, static t => t.GetFirstAttr<ResMetaAttribute>(inherit: true)?.MetaType);

    public static Type[]? GetDynMetaTypes(Type? t) =>
        t is null ? null : DynMetaTypeTable.GetOrAdd(t, static t =>
        {
            var listed = t.GetFirstAttr<DynMetaAttribute>(inherit: true)?.MetaTypes ?? Type.EmptyTypes;
            return listed.Length == 0 ? listed : [.. listed.Where(typeof(DynMeta).IsAssignableFrom).Distinct()];
        });

    /// <summary>Reads parameters into the existing object if it has the right class, otherwise into a new one.</summary>
    internal static object? ReadMeta(Type? metaType, object? meta, string text)
    {
        if (metaType is null)
            return null;
        if (meta?.GetType() != metaType)
            return JsonRecord.Read(metaType, text) ?? TypeFactory.CreateInstance(metaType);

        JsonRecord.Overwrite(meta, text);
        return meta;
    }
}
