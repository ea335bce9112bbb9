namespace Skirmish.Client;

/// <summary>The pages of the shop, in tab order.</summary>
public enum eMallType { Recommend, Role, Skin, Lottery, IAP, Vip }

/// <summary>The tabs of the first page.</summary>
public enum eMallRecommendType { Hot, New, Newer, DayRune }
