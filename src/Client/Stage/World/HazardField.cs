// Unmet: it is for whoever edits templates
namespace Skirmish.Client;

/// <summary>Marks a part of a template as dangerous ground, for whoever edits it.</summary>
public sealed class HazardField : Component;
