namespace Skirmish.Engine;

/// <summary>Holds the instance of a singleton class. Null after it was destroyed.</summary>
internal static class SingletonHolder<T> where T : EngineObject
{
    private static readonly bool AutoCreate = AutoCreateSingletonAttribute.Check<T>();

    public static T? Living { get; set; }

    /// <summary>Creates the instance first if the class has the <see cref="AutoCreateSingletonAttribute"/>.</summary>
    public static T Get(Action create)
    {
        if (!Living && AutoCreate)
            create();
        return Living!;
    }
}
