namespace Skirmish.Engine;

/// <summary>A serialized method call without a result.</summary>
public sealed class SerializableEvent : SerializableCallbackBase
{
    public void Invoke() => Call(typeof(void), []);
}

public abstract class SerializableEvent<T0> : SerializableCallbackBase
{
    public void Invoke(T0 a) => Call(typeof(void), [typeof(T0)], a);
}

public abstract class SerializableEvent<T0, T1> : SerializableCallbackBase
{
    public void Invoke(T0 a, T1 b) => Call(typeof(void), [typeof(T0), typeof(T1)], a, b);
}

public abstract class SerializableEvent<T0, T1, T2> : SerializableCallbackBase
{
    public void Invoke(T0 a, T1 b, T2 c) => Call(typeof(void), [typeof(T0), typeof(T1), typeof(T2)], a, b, c);
}

public abstract class SerializableEvent<T0, T1, T2, T3> : SerializableCallbackBase
{
    public void Invoke(T0 a, T1 b, T2 c, T3 d) => Call(typeof(void), [typeof(T0), typeof(T1), typeof(T2), typeof(T3)], a, b, c, d);
}

/// <summary>Several method calls on the same target.</summary>
[TemplatePart]
public sealed class SerializableMethods
{
    public EngineObject? _target;
    public string _typeName = "";
    public MethodInvokeInfo[] _methods = [];
}

[TemplatePart]
public sealed class MethodInvokeInfo
{
    public string MethodName = "";
    public bool Dynamic;
    public Arg[] Args = [];
}
