namespace Skirmish.Screens;

/// <summary>Where a player is led to inside a screen: what an <see cref="IPage"/> is opened with.</summary>
/// <param name="Item">The id of a thing on that page; 0 for none.</param>
public sealed record PageSpot(int Tab, int Item = 0);
