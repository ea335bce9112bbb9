using Google.Protobuf;

namespace Skirmish.Home;

/// <summary>Something that a player is counting for: a task, a feat, an activity.</summary>
/// <param name="Keep">Notes how far he is now, and says how to tell him.</param>
internal readonly record struct Aim(Msg.Cond Asked, uint Progress, Func<uint, IMessage> Keep);
