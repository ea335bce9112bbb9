// Unreachable: the code of battle screens sets the colours of their images
namespace Skirmish.Client;

public sealed class GraphicCampColorizer : CampColorizerImpl
{
    public GraphicColor[] Graphics = [];

    protected override void Refresh()
    {
        foreach (var entry in Graphics)
        {
            if (entry.Grp)
                entry.Grp.Color = entry.Of(_campIdx, entry.Grp.Color);
        }
    }

    [TemplatePart]
    public sealed class GraphicColor : CampTint
    {
        public Graphic? Grp;
    }
}
