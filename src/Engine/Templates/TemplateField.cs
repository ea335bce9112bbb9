using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Skirmish.Engine;

/// <summary>
/// Marks a class whose objects belong to the component that references them: they can be set in templates, and are copied together
/// with the component.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TemplatePartAttribute : Attribute;

/// <summary>
/// A field that can be set in templates, and is copied with its component: a public field, an auto-implemented public property, or
/// a private field with the <see cref="StoredAttribute"/>. Copies get default values for everything else.
/// </summary>
internal sealed record TemplateField(string Name, FieldInfo Field, PropertyInfo? Property)
{
    private static readonly ConcurrentDictionary<Type, TemplateField[]> Cache = new();

    public Type Type => Field.FieldType;

    public bool IsList => TemplateValue.ItemType(Type) != null;

    /// <summary>The type of the elements if it is a list, otherwise the field's type.</summary>
    public Type ItemType => TemplateValue.ItemType(Type) ?? Type;

    public bool IsOptional => (Property ?? (MemberInfo)Field).IsDefined(typeof(OptionalAttribute));

    public static TemplateField[] Of(Type type) => Cache.GetOrAdd(type, static type =>
    [
        .. JsonRecord.Fields(type).Select(field => new TemplateField(field.Name.TrimStart('_'), field, null)),
        .. Properties(type),
    ]);

    /// <summary>Sets the value through the property if there is one, so that its setter is executed.</summary>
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
