/*
 * Ties the UIHallNewPvpMath resource to a menu without own members.
 */
namespace Skirmish.Client;

[ResourceConfig("UI/Hall/UIHallNewPvpMath")]
public sealed class UIHallNewPvpMath : UIMenu<UIHallNewPvpMath>;
