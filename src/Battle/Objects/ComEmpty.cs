namespace Skirmish.Battle;

/// <summary>A marker without behaviour. Filters and switches check for its type and whether it is enabled.</summary>
public class ComEmpty : ComBase;
