namespace Skirmish.Client;

/// <summary>Colours whatever is drawn, without touching the material that it shares with others.</summary>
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
