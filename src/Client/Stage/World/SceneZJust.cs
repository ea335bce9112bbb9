// Unmet: it is for whoever edits templates
namespace Skirmish.Client;

/// <summary>Remembers by how much the author of a template has moved a part to bring it before or behind others.</summary>
public sealed class SceneZJust : Component
{
    public Vector2 Offset;
}
