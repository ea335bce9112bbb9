namespace Skirmish.Engine;

/// <summary>The name of a component in templates, if it differs from the name of its class.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ElementAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>The name of the class in templates.</summary>
    public static string NameOf(Type type) => type.GetFirstAttr<ElementAttribute>(inherit: false)?.Name ?? type.Name;
}

/// <summary>
/// Attributes that can be used on any element in a template. If the node has no component with such a field, this one is added.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class AddedForAttribute(params string[] attributes) : Attribute
{
    public string[] Attributes => attributes;
}

/// <summary>Marks a field that may be missing in the template.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class OptionalAttribute : Attribute;

/// <summary>Marks an event handler that must be used in the template.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ControlAttribute : Attribute;
