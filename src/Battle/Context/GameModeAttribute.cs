using System.Reflection;

namespace Skirmish.Battle;

/// <summary>Names the mode that a context class is made for.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GameModeAttribute(GameMode mode) : Attribute
{
    public GameMode Mode { get; } = mode;

    public static GameMode Get(Type type) => type.GetCustomAttribute<GameModeAttribute>()?.Mode ?? GameMode.Max;
}
