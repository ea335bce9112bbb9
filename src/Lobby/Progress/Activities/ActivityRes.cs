namespace Skirmish.Lobby;

/// <summary>The description of a task in an activity, from the tables or from the server.</summary>
public sealed class ActivityRes(uint groupId, uint id) : PbNetResHolder<Msg.ActivityData>($"act_{groupId}_{id}")
{
    public uint GroupId => groupId;
    public uint Id => id;
}
