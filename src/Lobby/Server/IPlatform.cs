namespace Skirmish.Lobby;

public enum PayResult { Success, Fail, Cancel, Unknown }

/// <summary>Whoever publishes the game: he lets the players in, and takes their money.</summary>
public interface IPlatform
{
    /// <summary>What this platform sells is listed under it.</summary>
    Msg.CHANELTYPE PayChannel { get; }

    /// <param name="done">Told once, with a text for the player if there is one.</param>
    void Pay(PaymentInfo payment, Action<PayResult, string> done);

    /// <summary>The player has come in, has another name or another level. It is for where he says who he is.</summary>
    void SetUserInfo(PlayerInfo player) { }
}
