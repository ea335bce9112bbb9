using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Engine;

/// <summary>
/// Something that can be destroyed while others still hold it. From then on it reads as null: <c>==</c>, <c>!=</c> and
/// use as a condition say so. Through an interface or an open type parameter, ask <see cref="Gone"/>.
/// </summary>
public abstract class EngineObject
{
    private static int _lastId;

    private protected bool Dying { get; private set; }

    /// <summary>Never reused while the program runs.</summary>
    public int InstanceId { get; } = Interlocked.Increment(ref _lastId);

    public virtual string ObjectName { get; set; } = "";

    /// <summary>The object's copy, while the tree that it belongs to is being copied.</summary>
    internal EngineObject? Twin { get; set; }

    internal bool Destroyed { get; private set; }

    /// <summary>True for null and for whatever has been destroyed.</summary>
    public static bool Gone([NotNullWhen(false)] object? o) => o is null or EngineObject { Destroyed: true };

    /// <summary>Destroys at the end of the frame. Null and what is gone already are passed over.</summary>
    public static void Destroy(EngineObject? o)
    {
        if (!Gone(o))
            Graveyard.Add(o);
    }

    /// <summary>Destroys inside this call: disable hooks, then destroy hooks, children too.</summary>
    public static void DestroyNow(EngineObject? o)
    {
        if (Gone(o) || o.Dying)
            return;
        o.Dying = true;
        o.Die();
        o.Destroyed = true;
    }

    private protected abstract void Die();

    public static implicit operator bool([NotNullWhen(true)] EngineObject? o) => !Gone(o);

    public static bool operator ==(EngineObject? a, EngineObject? b) =>
        ReferenceEquals(a, b) || (Gone(a) && Gone(b));

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => InstanceId;

    public override string ToString() => $"{ObjectName} ({GetType().Name})";
}
