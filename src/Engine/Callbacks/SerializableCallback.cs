namespace Skirmish.Engine;

/// <summary>A serialized method call with a result. Returns the default value if no method is set.</summary>
public abstract class SerializableCallback<TReturn> : SerializableCallbackBase
{
    public TReturn? Invoke() => (TReturn?)(Call(typeof(TReturn), []) ?? default(TReturn));
}

public abstract class SerializableCallback<T0, TReturn> : SerializableCallbackBase
{
    public TReturn? Invoke(T0 a) => (TReturn?)(Call(typeof(TReturn), [typeof(T0)], a) ?? default(TReturn));
}

public abstract class SerializableCallback<T0, T1, TReturn> : SerializableCallbackBase
{
    public TReturn? Invoke(T0 a, T1 b) => (TReturn?)(Call(typeof(TReturn), [typeof(T0), typeof(T1)], a, b) ?? default(TReturn));
}

public abstract class SerializableCallback<T0, T1, T2, TReturn> : SerializableCallbackBase
{
    public TReturn? Invoke(T0 a, T1 b, T2 c) =>
        (TReturn?)(Call(typeof(TReturn), [typeof(T0), typeof(T1), typeof(T2)], a, b, c) ?? default(TReturn));
}

public abstract class SerializableCallback<T0, T1, T2, T3, TReturn> : SerializableCallbackBase
{
    public TReturn? Invoke(T0 a, T1 b, T2 c, T3 d) =>
        (TReturn?)(Call(typeof(TReturn), [typeof(T0), typeof(T1), typeof(T2), typeof(T3)], a, b, c, d) ?? default(TReturn));
}

public sealed class ObjectCallback : SerializableCallback<object>;
public sealed class EngineObjectCallback : SerializableCallback<EngineObject>;
public sealed class BoolCallback : SerializableCallback<bool>;
public sealed class StringCallback : SerializableCallback<string>;
public sealed class IntCallback : SerializableCallback<int>;
public sealed class UintCallback : SerializableCallback<uint>;
public sealed class LongCallback : SerializableCallback<long>;
public sealed class UlongCallback : SerializableCallback<ulong>;
public sealed class FloatCallback : SerializableCallback<float>;
public sealed class DoubleCallback : SerializableCallback<double>;
public sealed class IntIntCallback : SerializableCallback<int, int>;
