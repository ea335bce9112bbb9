namespace Skirmish.Lobby;

public enum PayResult { Success, Fail, Cancel, Unknown }

/// <summary>The platform on which the game is published. It handles payments.</summary>
public interface IPlatform
{
    /// <summary>Determines which products can be bought for real money.</summary>
    Msg.CHANELTYPE PayChannel { get; }

    /// <param name="done">Called once, with a message for the player if there is one.</param>
    void Pay(PaymentInfo payment, Action<PayResult, string> done);

    /// <summary>Called when the player has logged in, or when their name or level has changed.</summary>
    void SetUserInfo(PlayerInfo player) { }
}
