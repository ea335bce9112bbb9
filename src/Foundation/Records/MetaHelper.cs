using System.Collections.Concurrent;

namespace Skirmish.Foundation;

/// <summary>Names the class that holds the parameters of a behaviour class and of all below it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ResMetaAttribute(Type? metaType = null) : Attribute
{
    public Type? MetaType { get; } = metaType;
}

/// <summary>Names the classes of the data that each placed copy of a component carries.</summary>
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

    /// <summary>Parameters read into the object already there if it has the right class, else into a new one.</summary>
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
