namespace Skirmish.Client;

/// <summary>The text that shows the level of a charm beside the health bar.</summary>
public sealed class CrystalAttrLvlPerformer : Component
{
    public TextRenderer Text;
}
