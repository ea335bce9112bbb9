using System.Reflection;

namespace Skirmish.Battle;

/// <summary>Names the mode that a class is made for: its rules, its panel, its first and last scene.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GameModeAttribute(GameMode mode) : Attribute
{
    public GameMode Mode { get; } = mode;

    public static GameMode Get(Type type) => type.GetCustomAttribute<GameModeAttribute>()?.Mode ?? GameMode.Max;

    /// <summary>Of the classes registered under the key, the one that is made for the mode; null if it has none.</summary>
    public static Type? Find<TKey>(GameMode mode) => Array.Find(TypeFactory.GetTypes(typeof(TKey)), type => Get(type) == mode);
}
