using Google.Protobuf;

namespace Skirmish.Home;

/// <summary>A task, achievement or activity that a player can make progress in.</summary>
/// <param name="Keep">Saves the new progress, and returns the notification for the client.</param>
internal readonly record struct Aim(Msg.Cond Asked, uint Progress, Func<uint, IMessage> Keep);
