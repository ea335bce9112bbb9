using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Skirmish.Engine;

/// <summary>
/// A plain class whose objects belong to the component that holds them: templates fill them, and a copy of the component
/// gets its own.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TemplatePartAttribute : Attribute;

/// <summary>
/// What templates fill and copies take over: public fields, public properties that store their value themselves, and private
/// fields marked <see cref="StoredAttribute"/>. Everything else begins anew in every copy.
/// </summary>
internal sealed record TemplateField(string Name, FieldInfo Field, PropertyInfo? Property)
{
    private static readonly ConcurrentDictionary<Type, TemplateField[]> Known = new();

    public Type Type => Field.FieldType;

    public bool IsList => TemplateValue.ItemType(Type) != null;

    /// <summary>The type itself, or what a list of it holds.</summary>
    public Type ItemType => TemplateValue.ItemType(Type) ?? Type;

    public bool IsOptional => (Property ?? (MemberInfo)Field).IsDefined(typeof(OptionalAttribute));

    public static TemplateField[] Of(Type type) => Known.GetOrAdd(type, static type =>
    [
        .. JsonRecord.Fields(type).Select(field => new TemplateField(field.Name.TrimStart('_'), field, null)),
        .. Properties(type),
    ]);

    /// <summary>Sets the value as code would, so that a property does whatever else it does.</summary>
    public void Set(object owner, object? value)
    {
        if (Property is { CanWrite: true })
            Property.SetValue(owner, value);
        else
            Field.SetValue(owner, value);
    }

    private static IEnumerable<TemplateField> Properties(Type type)
    {
        for (var owner = type; owner is not null; owner = owner.BaseType)
        {
            foreach (var property in owner.GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
            {
                var settable = property.GetSetMethod() != null || property.PropertyType.IsDefined(typeof(TemplatePartAttribute));
                var field = owner.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic);
                if (settable && field != null && !typeof(Delegate).IsAssignableFrom(field.FieldType))
                    yield return new(property.Name, field, property);
            }
        }
    }
}
