namespace Skirmish.Battle;

/// <summary>The way to the battle's server.</summary>
public interface IBattleLink
{
    /// <summary>Called, between two frames, with what the server says that everybody did.</summary>
    Action<Msg.UdpPvpActionsNtf>? SequenceReceived { get; set; }

    /// <summary>False while the player is not logged in to the server; the message is lost then.</summary>
    bool Send(Msg.ClientUdpBody message);
}
