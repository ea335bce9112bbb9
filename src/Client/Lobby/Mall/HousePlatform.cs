namespace Skirmish.Client;

/// <summary>
/// This machine itself. It remembers who plays on it, and takes no money: the player is told so, and asked whether he would like it
/// for nothing.
/// </summary>
public sealed class HousePlatform : IPlatform
{
    public Msg.CHANELTYPE PayChannel => Msg.CHANELTYPE.Guest;

    public void Pay(PaymentInfo payment, Action<PayResult, string> done) => UIPlayMoney.Show(payment, done);

    public void SetUserInfo(PlayerInfo player) => Profile.Remember(player);
}
