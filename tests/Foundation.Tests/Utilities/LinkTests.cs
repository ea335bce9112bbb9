namespace Skirmish.Foundation.Tests;

public class LinkTests
{
    [Theory]
    [InlineData("Go <a href=\"page1\">there</a> now", "page1", "there", "Go  now")]
    [InlineData("Go <a href=\"p2\"/> now", "p2", "p2", "Go  now")]
    [InlineData("<a href=\"p1\">a</a><a href=\"p2\">b</a>", "p2", "b", "<a href=\"p1\">a</a>")]
    [InlineData("<a href=\"p1\">a</a>b/>c", "p1", "p1", "c")]
    [InlineData("<a href=\"p1", "", "", "<a href=\"p1")]
    [InlineData("<a href=\"p1\">a", "", "", "<a href=\"p1\">a")]
    [InlineData("<a href", "", "", "<a href")]
    [InlineData("", "", "", "")]
    public void The_last_link_of_a_text_is_found(string text, string url, string label, string rest)
    {
        Assert.Equal(rest, Utility.GetUrl(text, out var foundUrl, out var foundLabel, remove: true));
        Assert.Equal((url, label), (foundUrl, foundLabel));
        Assert.Equal(text, Utility.GetUrl(text, out _, out _, remove: false));
    }

    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("HTTP://example.org", true)]
    [InlineData("file:///bin/sh", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("example.org", false)]
    [InlineData("/bin/sh", false)]
    public void Only_HTTP_addresses_may_be_opened_in_the_browser(string url, bool isWeb) =>
        Assert.Equal(isWeb, NetworkUtil.IsWebAddress(url));

    [Theory]
    [InlineData("999.1.1.1", true)]
    [InlineData("at 10.0.0.1 now", true)]
    [InlineData("10.0.0", false)]
    public void IPv4_addresses_are_recognized(string text, bool isAddress) =>
        Assert.Equal(isAddress, NetworkUtil.IsIPAdress(text));

    [Fact]
    public void An_empty_host_name_is_not_resolved()
    {
        Assert.Null(NetworkUtil.GetIPV6Adress(""));
        Assert.Equal("host", NetworkUtil.GetIpV6("host"));
    }
}
