using System.Reflection;

namespace Skirmish.Battle;

/// <summary>Queries about component classes, used to validate records.</summary>
public static class ComHelper
{
    /// <summary>All component types that the class and its base classes require, without duplicates.</summary>
    public static List<Type> GetCompoentRequirements(Type? t) =>
        t == null
            ? []
            : [.. t.GetCustomAttributes<RequireComAttribute>(inherit: true).SelectMany(require => require.RequireTypes).Distinct()];

    /// <summary>The base class that derives directly from <see cref="ComBase"/>.</summary>
    public static Type GetBaseComType(Type t)
    {
        while (t.BaseType is { } parent && parent != typeof(ComBase) && parent != typeof(object))
            t = parent;
        return t;
    }
}
