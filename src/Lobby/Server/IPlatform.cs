namespace Skirmish.Lobby;

public enum PayResult { Success, Fail, Cancel, Unknown }

/// <summary>Whoever publishes the game, and takes the players' money.</summary>
public interface IPlatform
{
    /// <summary>What this platform sells is listed under it.</summary>
    Msg.CHANELTYPE PayChannel { get; }

    /// <param name="done">Told once, with a text for the player if there is one.</param>
    void Pay(PaymentInfo payment, Action<PayResult, string> done);
}
