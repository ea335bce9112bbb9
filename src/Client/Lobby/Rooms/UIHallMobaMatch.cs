/*
 * Ties the UIHallMobaMatch resource to a menu without own members.
 */
namespace Skirmish.Client;

[ResourceConfig("UI/Hall/UIHallMobaMatch")]
public sealed class UIHallMobaMatch : UIMenu<UIHallMobaMatch>;
