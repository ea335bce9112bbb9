namespace Skirmish.Battle;

/// <summary>Does nothing: a mark that others look for. Filters and switches find it by its class and by whether it is enabled.</summary>
public class ComEmpty : ComBase;
