namespace Skirmish.Client;

/// <summary>Sets the colour of renderers without changing their shared material.</summary>
public sealed class RendererCampColorizer : CampColorizerImpl
{
    public RendererColor[] Rdrs = [];

    protected override void Refresh()
    {
        foreach (var entry in Rdrs)
        {
            if (entry.Rdr)
                entry.Rdr.Overrides.SetColor("_Color", entry.Of(_campIdx));
        }
    }

    [TemplatePart]
    public sealed class RendererColor : CampTint
    {
        public Renderer? Rdr;
    }
}
