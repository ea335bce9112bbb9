// Unreachable: only template editors use it
namespace Skirmish.Client;

/// <summary>Marks dangerous ground in a template, for template editors.</summary>
public sealed class HazardField : Component;
