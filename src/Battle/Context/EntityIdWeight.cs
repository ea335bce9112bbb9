namespace Skirmish.Battle;

/// <summary>An entity and how often it is drawn, compared with the others of its list.</summary>
public class EntityIdWeight : IdWeight;
