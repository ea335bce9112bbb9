/*
 * Checks what the attributes on record classes and their members yield: resource keys, data
 * classes, file paths, visibility conditions and display names. The small private classes carry
 * the attributes or inherit them, and the tests read them through the helpers or call the
 * attributes directly.
 */
namespace Skirmish.Foundation.Tests;

public class AttributeTests
{
    [ResourceConfig("UI/Shop")]
    private class Screen;

    private class Popup : Screen;

    private class Note : DynMeta;

    /// <summary>
    /// Only Note is expected from this list: Screen does not derive from DynMeta, and the second
    /// Note is a duplicate.
    /// </summary>
    [DynMeta(typeof(Note), typeof(Screen), typeof(Note))]
    private class WithNote;

    private class DerivedWithNote : WithNote;

    [Fact]
    public void A_class_inherits_its_key_and_its_data_classes()
    {
        Assert.Equal("UI/Shop", ResourceConfigAttribute.GetResouceKey<Popup>());
        Assert.Null(ResourceConfigAttribute.GetResouceKey<Note>());
        Assert.Equal([typeof(Note)], MetaHelper.GetDynMetaTypes(typeof(DerivedWithNote))!);
        Assert.Empty(MetaHelper.GetDynMetaTypes(typeof(Screen))!);
    }

    [Theory]
    [InlineData(ResStorageType.Resources, "Metas/SkillRes/7.json")]
    [InlineData(ResStorageType.StreamingAssets, "English/Metas/SkillRes/7.json")]
    [InlineData(ResStorageType.Other, "/7.json")]
    public void The_path_of_records_depends_on_their_attribute(ResStorageType storage, string path) =>
        Assert.Equal(path, new ResourceAttribute("Metas/SkillRes", ".json", true, storage).GetResPath("7"));

    /// <summary>
    /// An exclamation mark inverts the condition and is not part of MemberName. An array is
    /// compared by its length, so new string[2] matches 2 just as the number does.
    /// </summary>
    [Theory]
    [InlineData("Kind", 2, true)]
    [InlineData("Kind", 3, false)]
    [InlineData("!Kind", 2, false)]
    [InlineData("!Kind", 3, true)]
    public void Members_can_depend_on_others(string member, int value, bool shown)
    {
        var depends = new DependonMemeberAttribute(member, 2);

        Assert.Equal("Kind", depends.MemberName);
        Assert.Equal(shown, depends.Check(value));
        Assert.Equal(shown, depends.Check(new string[value]));
    }

    [Fact]
    public void Display_names_fall_back_to_the_class_or_key()
    {
        Assert.Equal("Popup", typeof(Popup).GetShowName());
        Assert.Equal("NoSuchKey", new ShowNameAttribute("NoSuchKey", localized: true).GetName());
        // The index 0 is shifted by the 1 given to the attribute, so the first element is shown as
        // number 1.
        Assert.Equal("Wave 1", new ElementShowNameAttribute("Wave {0}", 1).GetShowName(0));
    }
}
