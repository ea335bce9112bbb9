using Google.Protobuf;

namespace Skirmish.Backend;

/// <summary>A task, achievement or activity that a player can make progress in.</summary>
/// <param name="Save">Stores the new progress, and returns the notification for the client.</param>
internal readonly record struct Goal(Msg.Cond Condition, uint Progress, Func<uint, IMessage> Save);
