using System.Reflection;

namespace Skirmish.Engine;

/// <summary>
/// An animatable property of a node: its position, rotation, scale or active state, or any property of its components. Scalar
/// values are stored in X, others in several components of the vector.
/// </summary>
internal sealed class Channel(Func<Vector4> get, Action<Vector4> set)
{
    public Vector4 Value
    {
        get => get();
        set => set(value);
    }

    /// <summary>Returns null if the node has no such property, or if a property of this type cannot be animated.</summary>
    public static Channel? Of(SceneNode node, string field) => field switch
    {
        "X" => new(() => new(node.LocalPosition.X), v => node.LocalPosition = node.LocalPosition with { X = v.X }),
        "Y" => new(() => new(node.LocalPosition.Y), v => node.LocalPosition = node.LocalPosition with { Y = v.X }),
        "Pos" => new(() => new(node.LocalPosition, 0), v => node.LocalPosition = v.AsVector3()),
        "Turn" => new(() => new(node.LocalAngle), v => node.LocalAngle = v.X),
        "Scale" => new(() => new(node.LocalScale.X), v => node.LocalScale = new(v.X)),
        "Active" => new(() => new(node.ActiveSelf ? 1 : 0), v => node.SetActive(v.X >= 0.5f)),
        _ => OfComponent(node, field),
    };

    private static Channel? OfComponent(SceneNode node, string field)
    {
        foreach (var component in node.Components)
        {
            var property = component.GetType().GetProperty(field, BindingFlags.Instance | BindingFlags.Public);
            if (property is { CanRead: true, CanWrite: true })
                return Of(component, property);
        }
        return null;
    }

    private static Channel? Of(Component owner, PropertyInfo property)
    {
        if (property.PropertyType == typeof(float))
            return Of<float>(owner, property, value => new(value), v => v.X);
        if (property.PropertyType == typeof(int))
            return Of<int>(owner, property, value => new(value), v => (int)MathF.Round(v.X));
        if (property.PropertyType == typeof(bool))
            return Of<bool>(owner, property, value => new(value ? 1 : 0), v => v.X >= 0.5f);
        if (property.PropertyType == typeof(Vector2))
            return Of<Vector2>(owner, property, value => new(value, 0, 0), v => v.AsVector2());
        if (property.PropertyType == typeof(Color))
            return Of<Color>(owner, property, value => new(value.r, value.g, value.b, value.a), v => new(v.X, v.Y, v.Z, v.W));
        return null;
    }

    private static Channel Of<T>(Component owner, PropertyInfo property, Func<T, Vector4> read, Func<Vector4, T> write)
    {
        var get = property.GetMethod!.CreateDelegate<Func<T>>(owner);
        var set = property.SetMethod!.CreateDelegate<Action<T>>(owner);
        return new(() => read(get()), value => set(write(value)));
    }
}
