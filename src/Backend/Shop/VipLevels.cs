namespace Skirmish.Backend;

/// <summary>The VIP levels, which depend on the total of a player's payments.</summary>
internal static class VipLevels
{
    // The id of the portrait frame that shows the player's VIP level.
    private const uint VipFrame = 10_000;

    public static void AddPayment(Player player, Msg.ChargeData charge)
    {
        var book = player.Server.Store.Get<ShopBook>(player.Id);
        book.Paid += charge.Rmb;
        book.Payments[charge.Id] = book.Payments.GetValueOrDefault(charge.Id) + 1;

        var vip = player.Login.Vip ??= new();
        var level = Tables.Vips.Datas.Where(row => RequiredPayments(row) <= book.Paid).Max(row => row.Level);
        if (level <= vip.Lvl)
            return;
        vip.Lvl = level;
        player.Login.HeadPicFrameList[VipFrame] = 0;
        player.Push(new Msg.CSNtfVipLevel { Level = level, HeadPicFrame = VipFrame });
    }

    // Each level refers to a task that counts payments.
    private static long RequiredPayments(Msg.VipData row) => row.Level == 0 ? 0
        : Tables.Activities.Datas.FirstOrDefault(task => task.Group == row.ActivityGroup && task.Id == row.ActivityId)?.Cond.Para[0]
            ?? long.MaxValue;
}
