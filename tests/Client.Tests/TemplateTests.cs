namespace Skirmish.Client.Tests;

public class TemplateTests
{
    /// <summary>The same check as <c>--templates</c>: every screen and object against its class.</summary>
    [Fact]
    public void Every_template_fits_its_class() => Assert.Empty(TemplateCheck.All().SelectMany(report => report.Problems));
}
