/*
 * Ties the UIHallRankingMatch resource to a menu without own members.
 */
namespace Skirmish.Client;

[ResourceConfig("UI/Hall/UIHallRankingMatch")]
public sealed class UIHallRankingMatch : UIMenu<UIHallRankingMatch>;
