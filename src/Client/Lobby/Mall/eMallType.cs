namespace Skirmish.Client;

/// <summary>The shop's pages, in the order of their tabs.</summary>
public enum eMallType { Recommend, Role, Skin, Lottery, IAP, Vip }

/// <summary>What the first page shows.</summary>
public enum eMallRecommendType { Hot, New, Newer, DayRune }
