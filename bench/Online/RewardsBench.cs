using Skirmish.Screens;
using Skirmish.Players;

namespace Skirmish.Bench;

/// <summary>What somebody gets who fights three battles each evening and wins one of them, for the first two weeks.</summary>
public static class RewardsBench
{
    private const int Days = 14;
    private const int Day = 86400;

    public static void Run()
    {
        using var house = new House();
        using var guest = new Regular(house, "guest");
        for (var day = 1; day <= Days; day++)
        {
            var (known, had) = (guest.News.ToHashSet(), guest.Got.Count);
            for (var battle = 0; battle < 3; battle++)
                guest.Fight(won: battle == 0);
            guest.TakeAll();

            var news = guest.News.Except(known).Select(award => AwardTips.Of(award)?.Title ?? $"{award.Type}");
            StepFigures.Print($"rewards.day{day}.money", Sum(guest, had, Msg.ITEMTYPE.Money));
            StepFigures.Print($"rewards.day{day}.diamonds", Sum(guest, had, Msg.ITEMTYPE.Diamond));
            Console.WriteLine($"rewards.day{day}.new: {string.Join(", ", news)}");
            house.Home.ClockOffset += Day;
            guest.ComeBack();
        }
    }

    private static int Sum(Regular guest, int from, Msg.ITEMTYPE type) =>
        guest.Got.Skip(from).Select(Item.Of).Where(item => item.Type == type).Sum(item => item.Count);
}
