namespace Skirmish.Content;

public static class PlayerStatusExtension
{
    /// <summary>The sort order of friends and clan members: the higher, the sooner they can join a game.</summary>
    public static int GetPriority(this Msg.PLAYERSTATUS s) => s switch
    {
        Msg.PLAYERSTATUS.Hall => 4,
        Msg.PLAYERSTATUS.Team => 3,
        Msg.PLAYERSTATUS.Pvp => 2,
        Msg.PLAYERSTATUS.Offline => 0,
        _ => 1,
    };
}
