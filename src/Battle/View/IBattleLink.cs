namespace Skirmish.Battle;

/// <summary>The connection to the battle's server.</summary>
public interface IBattleLink
{
    /// <summary>Called between two frames, with the commands of all players.</summary>
    Action<Msg.UdpPvpActionsNtf>? SequenceReceived { get; set; }

    /// <summary>Returns false if the player is not logged in to the server. The message is lost then.</summary>
    bool Send(Msg.ClientUdpBody message);
}
