namespace Skirmish.Screens;

/// <summary>A location inside a screen, as an argument for an <see cref="IPage"/>.</summary>
/// <param name="Item">Id of an item on the page. 0 for none.</param>
public sealed record PageTarget(int Tab, int Item = 0);
