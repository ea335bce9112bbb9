using System.Reflection;

namespace Skirmish.Battle;

/// <summary>The message type of a command class.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CommandTypeAttribute(Msg.SEQTYPE commandType) : Attribute
{
    public Msg.SEQTYPE CommandType { get; } = commandType;

    public static Msg.SEQTYPE Get(Type type) =>
        type.GetCustomAttribute<CommandTypeAttribute>()?.CommandType ?? (Msg.SEQTYPE)(-1);
}
