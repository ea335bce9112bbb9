using System.Reflection;

namespace Skirmish.Battle;

/// <summary>What a creator must aim a bullet class at.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class BulletTypeAttribute(BulletType type) : Attribute
{
    public BulletType Type { get; } = type;

    public static BulletType Get(Type type) => type.GetCustomAttribute<BulletTypeAttribute>()?.Type ?? BulletType.None;
}
