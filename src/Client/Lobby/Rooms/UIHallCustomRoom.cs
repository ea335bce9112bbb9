/*
 * Ties the custom room's UI resource to a menu without own members.
 */
namespace Skirmish.Client;

[ResourceConfig("UI/Hall/UIHallCustomRoom")]
public sealed class UIHallCustomRoom : UIMenu<UIHallCustomRoom>;
