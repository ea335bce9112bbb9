// Unreachable: only template editors use it
namespace Skirmish.Client;

/// <summary>Stores by how much a part of a template was moved to draw it in front of or behind others.</summary>
public sealed class SceneZJust : Component
{
    public Vector2 Offset;
}
