using System.Reflection;

namespace Skirmish.Engine;

/// <summary>The methods of a component that the engine calls.</summary>
[Flags]
internal enum Hook
{
    None = 0,
    Create = 1 << 0,
    Enable = 1 << 1,
    Disable = 1 << 2,
    Start = 1 << 3,
    Update = 1 << 4,
    Animate = 1 << 5,
    LateUpdate = 1 << 6,
    WillRender = 1 << 7,
    Seen = 1 << 8,
    Unseen = 1 << 9,
    Resize = 1 << 10,
    Pause = 1 << 11,
    Quit = 1 << 12,
    Destroy = 1 << 13,
}

/// <summary>Late updates run in the order of these groups, so that each can depend on the results of the previous ones.</summary>
public enum LateGroup
{
    Connectors,
    Input,
    World,
    Default,
    Meshes,
    Recycling,
}

/// <summary>Assigns a component's <c>OnLateUpdate</c> to a group.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LateUpdateAttribute(LateGroup group) : Attribute
{
    public LateGroup Group => group;
}

/// <summary>Metadata of a component class. Only overridden methods are called.</summary>
internal sealed class ComponentKind
{
    private static readonly Dictionary<Type, ComponentKind> Known = [];

    public readonly Hook Hooks;
    public readonly LateGroup Group;

    private ComponentKind(Type type)
    {
        foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (method.DeclaringType != typeof(Component) && method.GetBaseDefinition().DeclaringType == typeof(Component)
                && method.Name.StartsWith("On", StringComparison.Ordinal))
                Hooks |= Enum.Parse<Hook>(method.Name["On".Length..]);
        }
        Group = type.GetCustomAttribute<LateUpdateAttribute>()?.Group ?? LateGroup.Default;
    }

    public static ComponentKind Of(Type type)
    {
        lock (Known)
            return Known.TryGetValue(type, out var kind) ? kind : Known[type] = new(type);
    }

    public bool Has(Hook hook) => (Hooks & hook) != 0;
}
