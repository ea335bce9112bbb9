/*
 * Ties the UIHallFiveVSFive resource to a menu without own members.
 */
namespace Skirmish.Client;

[ResourceConfig("UI/Hall/UIHallFiveVSFive")]
public sealed class UIHallFiveVSFive : UIMenu<UIHallFiveVSFive>;
