namespace Skirmish.Lobby;

/// <summary>The description of an activity, from the tables or from the server.</summary>
public sealed class ActivityGroupRes(uint id) : PbNetResHolder<Msg.ActivityGroupData>($"actg_{id}")
{
    public uint Id => id;
}
