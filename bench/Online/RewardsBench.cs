using Skirmish.Screens;
using Skirmish.Players;

namespace Skirmish.Bench;

/// <summary>The rewards of the first two weeks for a player who plays three battles per day and wins one of them.</summary>
public static class RewardsBench
{
    private const int Days = 14;
    private const int DaySeconds = 86400;

    public static void Run()
    {
        using var server = new TestHost();
        using var player = new DailyPlayer(server, "guest");
        for (var day = 1; day <= Days; day++)
        {
            var (previousItems, previousAwardCount) = (player.NewItems.ToHashSet(), player.ReceivedAwards.Count);
            for (var battle = 0; battle < 3; battle++)
                player.Fight(won: battle == 0);
            player.ClaimAll();

            var newItems = player.NewItems.Except(previousItems).Select(award => AwardTips.Of(award)?.Title ?? $"{award.Type}");
            StepMetrics.Print($"rewards.day{day}.money", Sum(player, previousAwardCount, Msg.ITEMTYPE.Money));
            StepMetrics.Print($"rewards.day{day}.diamonds", Sum(player, previousAwardCount, Msg.ITEMTYPE.Diamond));
            Console.WriteLine($"rewards.day{day}.new: {string.Join(", ", newItems)}");
            server.Server.ClockOffset += DaySeconds;
            player.RestartClient();
        }
    }

    private static int Sum(DailyPlayer player, int previousAwardCount, Msg.ITEMTYPE type) =>
        player.ReceivedAwards.Skip(previousAwardCount).Select(Item.Of).Where(item => item.Type == type).Sum(item => item.Count);
}
