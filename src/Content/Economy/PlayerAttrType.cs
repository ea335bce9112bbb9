namespace Skirmish.Content;

/// <summary>What the player has of something that is only counted.</summary>
public enum PlayerAttrType
{
    Level, Exp, Money, Diamond, RoleChip, SkinChip, Contribution, ChallengeTicket, Wraitstone, LotteryTicket, Atma,
}
