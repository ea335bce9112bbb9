using System.Reflection;

namespace Skirmish.Battle;

/// <summary>Questions about component classes, for checks of the records.</summary>
public static class ComHelper
{
    /// <summary>All classes that the class and its bases require, each once.</summary>
    public static List<Type> GetCompoentRequirements(Type? t) =>
        t == null ? [] : [.. t.GetCustomAttributes<RequireComAttribute>(inherit: true).SelectMany(require => require.RequireTypes).Distinct()];

    /// <summary>The ancestor that derives directly from <see cref="ComBase"/>.</summary>
    public static Type GetBaseComType(Type t)
    {
        while (t.BaseType is { } parent && parent != typeof(ComBase) && parent != typeof(object))
            t = parent;
        return t;
    }
}
