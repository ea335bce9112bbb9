namespace Skirmish.Battle;

/// <content>Weapons wait for their next owner by class: what fighters build comes and goes with its own.</content>
public abstract partial class Weapon
{
    private static readonly ClassPool<Weapon> Idle = new();

    /// <summary>None without a class, or for one that is no weapon.</summary>
    public static Weapon? Alloc(Type? type) => type == null ? null : Idle.Take(type);

    public static void Recycle(Weapon weapon) => Idle.Return(weapon);
    public static void Reserve(Type type, int count) => Idle.Reserve(type, count);
}
