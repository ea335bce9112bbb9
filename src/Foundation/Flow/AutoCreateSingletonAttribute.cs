namespace Skirmish.Foundation;

/// <summary>Marks a singleton that is created on first access.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AutoCreateSingletonAttribute : Attribute
{
    public static bool Check<T>() => typeof(T).HasAttr<AutoCreateSingletonAttribute>(inherit: true);
}
