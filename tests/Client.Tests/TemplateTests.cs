using System.Xml.Linq;

namespace Skirmish.Client.Tests;

public class TemplateTests
{
    /// <summary>The same check as <c>--templates</c>: every template against its class.</summary>
    [Fact]
    public void Every_template_matches_its_class() => Assert.Empty(TemplateCheck.All().SelectMany(report => report.Problems));

    [Fact]
    public void Popups_that_close_by_an_outside_click_have_a_close_button() => Assert.Empty(
        from file in Directory.EnumerateFiles(
            Path.Combine(AppContext.BaseDirectory, "content/templates/UI"), "*.xml", SearchOption.AllDirectories)
        let elements = XDocument.Load(file).Descendants().Where(element => (string?)element.Attribute("Click") is "Close").ToList()
        where elements.Count > 0 && elements.TrueForAll(element => (string?)element.Attribute("Style") == "dim")
        select Path.GetFileName(file));
}
