using System.Collections.Concurrent;
using System.Reflection;

namespace Skirmish.Battle;

/// <summary>The kind of target that a class of bullets needs.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class BulletTypeAttribute(BulletType type) : Attribute
{
    private static readonly ConcurrentDictionary<Type, BulletType> Cache = new();

    public BulletType Type { get; } = type;

    public static BulletType Get(Type type) =>
        Cache.GetOrAdd(type, static type => type.GetCustomAttribute<BulletTypeAttribute>()?.Type ?? BulletType.None);
}
