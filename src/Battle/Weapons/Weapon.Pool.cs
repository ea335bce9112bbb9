namespace Skirmish.Battle;

/// <content>Pools of weapons by type.</content>
public abstract partial class Weapon
{
    private static readonly ClassPool<Weapon> Idle = new();

    /// <summary>Returns null if the type is null or not a weapon.</summary>
    public static Weapon? Alloc(Type? type) => type == null ? null : Idle.Take(type);

    public static void Recycle(Weapon weapon) => Idle.Return(weapon);
    public static void Reserve(Type type, int count) => Idle.Reserve(type, count);
}
