namespace Skirmish.Engine;

/// <summary>The living object of a class of which there is one at most. One that was destroyed counts as none.</summary>
internal static class OnlyOne<T> where T : EngineObject
{
    private static readonly bool AutoCreate = AutoCreateSingletonAttribute.Check<T>();

    public static T? Living { get; set; }

    /// <summary>Creates it first if its class asks for that.</summary>
    public static T Get(Action create)
    {
        if (!Living && AutoCreate)
            create();
        return Living!;
    }
}
