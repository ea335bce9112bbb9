namespace Skirmish.Foundation;

/// <summary>Marks a singleton that comes into being when it is first asked for.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AutoCreateSingletonAttribute : Attribute
{
    public static bool Check<T>() => typeof(T).HasAttr<AutoCreateSingletonAttribute>(inherit: true);
}
