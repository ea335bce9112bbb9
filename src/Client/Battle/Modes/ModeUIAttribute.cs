namespace Skirmish.Client;

/// <summary>Marks the class that shows scores, time and news of a mode; <see cref="GameModeAttribute"/> says of which.</summary>
public sealed class ModeUIAttribute : TypeRegisterAttribute
{
    /// <summary>Null for a mode without a panel.</summary>
    public static Type? Find(GameMode mode) =>
        Array.Find(TypeFactory.GetTypes(typeof(ModeUIAttribute)), type => GameModeAttribute.Get(type) == mode);
}
