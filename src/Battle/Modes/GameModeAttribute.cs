using System.Reflection;

namespace Skirmish.Battle;

/// <summary>The mode to which a class belongs. Used for rules, panels, and first and last scenes.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GameModeAttribute(GameMode mode) : Attribute
{
    public GameMode Mode { get; } = mode;

    public static GameMode Get(Type type) => type.GetCustomAttribute<GameModeAttribute>()?.Mode ?? GameMode.Max;

    /// <summary>Finds the class for the mode among those that are registered under the key. Null if there is none.</summary>
    public static Type? Find<TKey>(GameMode mode) => Array.Find(TypeFactory.GetTypes(typeof(TKey)), type => Get(type) == mode);
}
