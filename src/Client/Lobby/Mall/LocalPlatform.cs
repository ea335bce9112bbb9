namespace Skirmish.Client;

/// <summary>Local replacement for a publisher's platform: payments cost nothing, and accounts are stored on this machine.</summary>
public sealed class LocalPlatform : IPlatform
{
    public Msg.CHANELTYPE PayChannel => Msg.CHANELTYPE.Guest;

    public void Pay(PaymentInfo payment, Action<PayResult, string> done) => UIPlayMoney.Show(payment, done);

    public void SetUserInfo(PlayerInfo player) => Profile.SaveSummary(player);
}
