namespace Skirmish.Backend;

/// <summary>The VIP levels, which depend on the total of a player's payments.</summary>
internal static class VipLevels
{
    // Stands for the frame of the player's current VIP level.
    private const uint Frame = 10_000;

    public static void Count(Player player, Msg.ChargeData charge)
    {
        var book = player.Server.Store.Get<ShopBook>(player.Id);
        book.Paid += charge.Rmb;
        book.Payments[charge.Id] = book.Payments.GetValueOrDefault(charge.Id) + 1;

        var vip = player.Login.Vip ??= new();
        var level = Tables.Vips.Datas.Where(row => NeededFor(row) <= book.Paid).Max(row => row.Level);
        if (level <= vip.Lvl)
            return;
        vip.Lvl = level;
        player.Login.HeadPicFrameList[Frame] = 0;
        player.Push(new Msg.CSNtfVipLevel { Level = level, HeadPicFrame = Frame });
    }

    // Each level refers to a task that counts payments.
    private static long NeededFor(Msg.VipData row) => row.Level == 0 ? 0
        : Tables.Activities.Datas.FirstOrDefault(task => task.Group == row.ActivityGroup && task.Id == row.ActivityId)?.Cond.Para[0]
            ?? long.MaxValue;
}
