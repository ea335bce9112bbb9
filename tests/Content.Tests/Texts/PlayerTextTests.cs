namespace Skirmish.Content.Tests;

public sealed class PlayerTextTests : GameFolderTests
{
    public PlayerTextTests()
    {
        // The list is only loaded once per process.
        Pack("English/txtres/badword.bin", "ab\r\nabc\n\nBad Word");
        ShowPackage();
    }

    [Theory]
    [InlineData("xabcx", "x***x", "xx")]
    [InlineData("abxab", "**x**", "x")]
    [InlineData("a cat ab", "acat**", "a cat ")]
    [InlineData("a b c d", "***d", "a b c d")]
    [InlineData("all fine", "all fine", "all fine")]
    [InlineData("AB", "AB", "AB")]
    [InlineData("", "", "")]
    public void Forbidden_words_are_masked_or_removed(string text, string covered, string cut)
    {
        Assert.Equal(covered, Util.ReplaceBadWord(text, '*'));
        Assert.Equal(cut, Util.RemoveBadWord(text));
    }

    [Fact]
    public void Only_the_strict_filter_finds_words_with_spaces()
    {
        Assert.False(Util.IsExistBadWords("a b"));
        Assert.True(Util.IsExistBadWords("so Bad Word"));
        Assert.Equal("Bad Word", Util.GetFirstBadWord("so Bad Word"));
    }

    [Theory]
    [InlineData("ABC123", "A-B-C-1-2-3", "***********")]
    [InlineData("ABC123", "ABX123", "ABX123")]
    [InlineData("ABC123", "say ABC12", "say ABC12")]
    [InlineData("ABC1234", "say ABC123", "say ******")]
    [InlineData("ABC123", "AABC123 ABC123!", "A****** ******!")]
    [InlineData("", "ABC", "ABC")]
    public void Keywords_are_masked_even_with_other_characters_in_between(string keyword, string text, string masked) =>
        Assert.Equal(masked, Util.ReplaceKeyword(text, keyword));

    [Fact]
    public void Invalid_characters_are_removed_from_names()
    {
        Assert.Equal("你好!", Util.RemoveEmoji("你😀好☂!"));
        Assert.Equal("ab", Util.RemoveInvisableChar(" a\t\u3000b\x7f"));
        Assert.Equal((true, true, false, false), (Util.IsDigital(""), Util.IsDigital("12"), Util.IsDigital("12a"), Util.IsDigital("１")));
    }
}
