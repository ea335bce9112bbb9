using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Engine;

/// <summary>
/// An object that can be destroyed while there are still references to it. After that, it is equal to null, and false as a
/// condition. For interfaces and generic types, use <see cref="IsDestroyed"/>.
/// </summary>
public abstract class EngineObject
{
    private static int _lastId;

    private protected bool IsBeingDestroyed { get; private set; }

    /// <summary>Unique until the program ends.</summary>
    public int InstanceId { get; } = Interlocked.Increment(ref _lastId);

    public virtual string ObjectName { get; set; } = "";

    /// <summary>The copy of this object, while its tree is being copied.</summary>
    internal EngineObject? CurrentCopy { get; set; }

    internal bool Destroyed { get; private set; }

    /// <summary>True if the object is null or was destroyed.</summary>
    public static bool IsDestroyed([NotNullWhen(false)] object? o) => o is null or EngineObject { Destroyed: true };

    /// <summary>Destroys the object at the end of the frame. Ignores null and destroyed objects.</summary>
    public static void Destroy(EngineObject? o)
    {
        if (!IsDestroyed(o))
            DestroyQueue.Add(o);
    }

    /// <summary>Destroys the object and its children immediately.</summary>
    public static void DestroyNow(EngineObject? o)
    {
        if (IsDestroyed(o) || o.IsBeingDestroyed)
            return;
        o.IsBeingDestroyed = true;
        o.FreeResources();
        o.Destroyed = true;
    }

    private protected abstract void FreeResources();

    public static implicit operator bool([NotNullWhen(true)] EngineObject? o) => !IsDestroyed(o);

    public static bool operator ==(EngineObject? a, EngineObject? b) =>
        ReferenceEquals(a, b) || (IsDestroyed(a) && IsDestroyed(b));

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => InstanceId;

    public override string ToString() => $"{ObjectName} ({GetType().Name})";
}
