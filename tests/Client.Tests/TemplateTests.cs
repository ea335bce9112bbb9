using System.Xml.Linq;

namespace Skirmish.Client.Tests;

public class TemplateTests
{
    /// <summary>The same check as <c>--templates</c>: every screen and object against its class.</summary>
    [Fact]
    public void Every_template_fits_its_class() => Assert.Empty(TemplateCheck.All().SelectMany(report => report.Problems));

    [Fact]
    public void A_popup_that_closes_beside_its_sheet_has_a_button_for_it_too() => Assert.Empty(
        from file in Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "content/templates/UI"), "*.xml", SearchOption.AllDirectories)
        let parts = XDocument.Load(file).Descendants().Where(part => (string?)part.Attribute("Click") is "Close").ToList()
        where parts.Count > 0 && parts.TrueForAll(part => (string?)part.Attribute("Style") == "dim")
        select Path.GetFileName(file));
}
