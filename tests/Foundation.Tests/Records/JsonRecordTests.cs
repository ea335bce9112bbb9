/*
 * Checks how records are written to JSON and read back. Record, its base class and the nested
 * Inner cover the kinds of fields: private, marked, structs, enumerations, lists and nested
 * records. The hooks leave visible traces in Name, Size and Derived, which show when they ran.
 * Further tests cover overwriting an existing record, the paths in error messages and dictionaries
 * stored as lists.
 */
using System.Text.Json;

namespace Skirmish.Foundation.Tests;

public class JsonRecordTests
{
    public enum Colour { Red, Green }

    public struct Point
    {
        public long x, y;
    }

    public class Base
    {
        public ulong Mask = ulong.MaxValue;
        /// <summary>
        /// The attribute makes a private field part of the text. _hidden has none and is left out.
        /// </summary>
        [Stored] private int _secret = 1;
        private int _hidden = 1;

        public int Secret => _secret + _hidden;
    }

    public class Record : Base, IRecordHooks
    {
        public string? Name;
        public Colour Colour = Colour.Green;
        public List<int> Numbers = [1, 2];
        public Point Place = new() { x = 1, y = 2 };
        public Inner Part = new();
        public Dictionary<int, int> Cache = new() { [1] = 1 };
        [NotStored] public string Derived = "";

        public void OnBeforeSerialize() => Name = "written";

        /// <summary>
        /// Reads Part.Derived, so the result is complete only if the hook of Part has run before
        /// this one.
        /// </summary>
        public void OnAfterDeserialize() => Derived = Part.Derived + Numbers.Count;
    }

    public class Inner : IRecordHooks
    {
        public float Size = 0.5f;
        public Inner[]? Parts;
        [NotStored] public string Derived = "";

        public void OnBeforeSerialize() => Size++;

        public void OnAfterDeserialize() => Derived = "inner ";
    }

    [Fact]
    public void Fields_are_written_base_class_first_and_hooks_run_before()
    {
        // Cache is missing because a plain dictionary is not written, and Parts because it is
        // null. Size is 1.5 because the hook of Inner added 1 before writing.
        Assert.Equal(
            """{"Mask":18446744073709551615,"_secret":1,"Name":"written","Colour":1,"Numbers":[1,2],"Place":"""
            + """{"x":1,"y":2},"Part":{"Size":1.5}}""",
            JsonRecord.Write(new Record()));
    }

    [Fact]
    public void Overwriting_a_record_only_changes_the_given_members()
    {
        var record = new Record { Name = "kept" };
        var part = record.Part;

        // The list is replaced, while Part and Place are changed in place and keep their other
        // fields. _hidden, the wrongly cased mask and the unknown Other are ignored, so Secret is
        // 5 + 1 = 6.
        JsonRecord.Overwrite(record,
            """{"Numbers":[3],"Part":{"Parts":[{}]},"Place":{"y":9},"_secret":5,"_hidden":9,"mask":1,"Other":{}}""");

        Assert.Equal(("kept", ulong.MaxValue, 6), (record.Name, record.Mask, record.Secret));
        Assert.Equal([3], record.Numbers);
        Assert.Equal((1, 9), (record.Place.x, record.Place.y));
        Assert.Same(part, record.Part);
        Assert.Equal((0.5f, 1), (part.Size, part.Parts!.Length));
        Assert.Equal("inner 1", record.Derived);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    public void Empty_texts_return_no_record(string? text)
    {
        var record = new Record();
        JsonRecord.Overwrite(record, text);

        Assert.Null(JsonRecord.Read<Record>(text));
        Assert.Equal([1, 2], record.Numbers);
    }

    /// <summary>
    /// The message starts with the class and the path of the field, with list indices counted from
    /// 0. The last text breaks off, so only the start of the path is checked.
    /// </summary>
    [Theory]
    [InlineData("""{"Part":{"Size":"big"}}""", "Record $.Part.Size: ")]
    [InlineData("""{"Numbers":[1,2.5]}""", "Record $.Numbers[1]: ")]
    [InlineData("""{"Name":"a" """, "Record $")]
    public void The_error_for_an_invalid_text_contains_the_field(string text, string message) =>
        Assert.StartsWith(message, Assert.Throws<JsonException>(() => JsonRecord.Read<Record>(text)).Message);

    [Fact]
    public void The_error_for_an_invalid_parameter_contains_the_whole_path()
    {
        // Parameters are JSON texts inside of strings, so each level is parsed on its own and adds
        // its class and path to the message. _v stands before _t, so the type is not yet known
        // when the parameters are read.
        const string text = """{"_v":"{\"Spare\":{\"_t\":\"Saw\",\"_v\":\"{\\\"Teeth\\\":\\\"many\\\"}\"}}","_t":"Hammer"}""";

        var e = Assert.Throws<JsonException>(() => JsonRecord.Read<SerializableMetaTests.ToolRes>(text));

        Assert.Matches(@"^ToolRes \$.*: HammerRes \$\.Spare.*: SawRes \$\.Teeth: ", e.Message);
    }

    [Fact]
    public void A_serializable_dictionary_is_stored_as_two_lists()
    {
        Assert.Equal(
            """{"_keys":[1,2],"_values":["a","b"]}""",
            JsonRecord.Write(new SerializableDict<int, string> { [1] = "a", [2] = "b" }));
        // The third key has no value and is dropped.
        Assert.Equal(2, JsonRecord.Read<SerializableDict<int, string>>("""{"_keys":[1,2,3],"_values":["a","b"]}""")!.Count);
    }
}
