// Unreachable: it is for whoever edits templates
namespace Skirmish.Client;

/// <summary>Marks dangerous ground in a template, for template editors.</summary>
public sealed class HazardField : Component;
