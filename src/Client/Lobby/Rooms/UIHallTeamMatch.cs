/*
 * Ties the UIHallTeamMatch resource to a menu without own members.
 */
namespace Skirmish.Client;

[ResourceConfig("UI/Hall/UIHallTeamMatch")]
public sealed class UIHallTeamMatch : UIMenu<UIHallTeamMatch>;
