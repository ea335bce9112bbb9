namespace Skirmish.Content.Tests;

public sealed class TextTests : GameFolderTests
{
    [Fact]
    public void Additional_text_files_override_the_main_one_and_are_reloaded_with_the_language()
    {
        Pack("Localization/English.txt", "Ok = Yes\nNo = No\nLocalization_Extra = Skill,Buff");
        Pack("Localization/English_Skill.txt", "Ok = Fine");
        Pack("Localization/English_Buff.txt", "Ok = OK");
        Pack("Localization/Japanese.txt", "Ok = はい");
        Update();
        Assert.Equal(("OK", "No", ""), (Texts.Get("Ok"), Texts.Get("No"), Texts.Get("Missing")));

        Assert.Equal(["No"], Localization.Instance.FilterKeys("N"));
        Assert.Equal(["Localization/Extra: Skill,Buff"], Localization.Instance.FilterKeyValues("extra"));

        Localization.Instance.CurrentLanguage = "Japanese";
        Assert.Equal(("はい", ""), (Texts.Get("Ok"), Texts.Get("No")));
        Assert.EndsWith("/GameData/Japanese/", ResUtility.LocalizedDataPath);

        Localization.Instance.CurrentLanguage = Localization.DefaultLanguage;
    }

    [Theory]
    [InlineData(0, 3, "0s")]
    [InlineData(59, 2, "59s")]
    [InlineData(60, 2, "1m0s")]
    [InlineData(60, 1, "1m")]
    [InlineData(3600, 4, "1h0m0s")]
    [InlineData(3600, 2, "1h0m")]
    [InlineData(86400, 4, "1d0h0m0s")]
    [InlineData(86400, 2, "1d0h")]
    [InlineData(90061, 0, "1d")]
    public void A_duration_begins_with_its_largest_unit(uint seconds, int parts, string text)
    {
        Texts.Fill("English", new Dictionary<string, string> { ["Day"] = "d", ["Hour"] = "h", ["Minute"] = "m", ["Second"] = "s" });

        Assert.Equal(text, Util.TimeToString(seconds, parts, bSimple: true));
    }

    [Theory]
    [InlineData(90061, 3, "25:01:01")]
    [InlineData(90061, 2, "25:01")]
    [InlineData(59, 3, "0:00:59")]
    [InlineData(59, 1, "59")]
    public void The_format_of_short_durations_depends_on_the_language(uint seconds, int parts, string text)
    {
        Texts.Fill("Japanese", new Dictionary<string, string>());

        Assert.Equal(text, Util.TimeToString(seconds, parts, bSimple: true));
    }

    [Fact]
    public void An_error_code_without_a_text_shows_its_number()
    {
        Texts.Fill("English", new Dictionary<string, string> { ["ErrorCode"] = "no {0}", ["ErrorCode_19"] = "rude" });

        Assert.Equal(("rude", "no 20"), (GameUtil.GetErrorCodeMsg(19), GameUtil.GetErrorCodeMsg(20)));
    }

    [Theory]
    [InlineData(0.8f, false, 0, "20% off")]
    [InlineData(0.75f, true, 20, "25<size=20>%\noff</size>")]
    [InlineData(0.875f, false, 0, "12.5% off")]
    public void Discounts_show_the_reduction(float factor, bool twoLines, int size, string text)
    {
        Texts.Fill("English", new Dictionary<string, string>());

        Assert.Equal(text, Localization.GetDiscountText(factor, twoLines, size));
    }

    [Theory]
    [InlineData(0, "8.0 of ten")]
    [InlineData(14, "8.0<size=14> of ten</size>")]
    public void In_Chinese_discounts_show_the_remaining_price(int size, string text)
    {
        Texts.Fill("Chinese", new Dictionary<string, string> { ["Mall_Discount"] = " of ten" });

        Assert.Equal(text, Localization.GetDiscountText(0.8f, br: false, size));
    }
}
