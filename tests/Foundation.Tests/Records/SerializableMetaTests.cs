/*
 * Checks records that store a type together with parameters whose class depends on that type. The
 * type is written as a name in _t or as a number in Type, and the parameters as JSON text in _v.
 * Tools map to parameter classes through ResMeta, shapes through a switch, and in a
 * SerializableMetaArray the elements are of the type itself. The tests write, read and overwrite
 * such records and change their type with SetType.
 */
namespace Skirmish.Foundation.Tests;

public class SerializableMetaTests
{
    [TypeRegister(typeof(Tool), ignoreThisType: true)]
    public class Tool;

    [ResMeta(typeof(HammerRes))]
    public class Hammer : Tool;

    /// <summary>
    /// Has no ResMeta of its own and gets HammerRes from its base class.
    /// </summary>
    public class SteelHammer : Hammer;

    [ResMeta(typeof(SawRes))]
    public class Saw : Tool;

    public class Rope : Tool;

    public class HammerRes
    {
        public long Weight = 5;
        public string Name = "none";
        public ToolRes? Spare;
    }

    /// <summary>
    /// Shares only Name with HammerRes, which shows what is carried over when the type changes.
    /// </summary>
    public class SawRes
    {
        public int Teeth = 20;
        public string Name = "none";
    }

    public class ToolRes : SerializableMeta
    {
        public bool Enable = true;

        public override Type? GetMetaType(Type? type) => MetaHelper.GetResMetaType(type);
    }

    [Fact]
    public void The_type_and_its_parameters_are_stored_as_text()
    {
        var tool = new ToolRes { Type = typeof(Saw), Meta = new SawRes { Name = "a \"fine\" saw" } };

        Assert.Equal("""{"_v":"{\"Teeth\":20,\"Name\":\"a \\\"fine\\\" saw\"}","_t":"Saw","Enable":true}""", JsonRecord.Write(tool));
        // Without a type both texts are empty, not null.
        Assert.Equal("""{"_v":"","_t":"","Enable":true}""", JsonRecord.Write(new ToolRes()));
    }

    [Fact]
    public void Nested_polymorphic_values_are_restored()
    {
        var spare = new ToolRes { Type = typeof(Saw), Meta = new SawRes { Teeth = 7 }, Enable = false };
        var tool = new ToolRes { Type = typeof(SteelHammer), Meta = new HammerRes { Weight = long.MaxValue, Spare = spare } };

        var restored = JsonRecord.Read<ToolRes>(JsonRecord.Write(tool))!;

        var hammer = Assert.IsType<HammerRes>(restored.Meta);
        // The largest long must survive exactly, which a detour through a double would not allow.
        // TypeString is empty again once the type is resolved.
        Assert.Equal((typeof(SteelHammer), long.MaxValue, ""), (restored.Type, hammer.Weight, restored.TypeString));
        Assert.Equal(7, Assert.IsType<SawRes>(hammer.Spare!.Meta).Teeth);
        Assert.False(hammer.Spare.Enable);
    }

    /// <summary>
    /// Missing or empty parameters give a new object with its defaults, so Teeth is 20. An unknown
    /// or empty type drops the parameters. Rope is a known type without a parameter class, so only
    /// Meta is null.
    /// </summary>
    [Theory]
    [InlineData("""{"_v":"{\"Teeth\":3}","_t":"Saw"}""", typeof(Saw), 3)]
    [InlineData("""{"_v":"","_t":"Saw"}""", typeof(Saw), 20)]
    [InlineData("""{"_t":"Saw"}""", typeof(Saw), 20)]
    [InlineData("""{"_v":"{\"Teeth\":3}","_t":"Nonsense"}""", null, null)]
    [InlineData("""{"_v":"{\"Teeth\":3}","_t":"Rope"}""", typeof(Rope), null)]
    [InlineData("""{"_v":"{\"Teeth\":3}","_t":""}""", null, null)]
    public void Reading_restores_the_type_and_its_parameters(string text, Type? kind, int? teeth)
    {
        var tool = JsonRecord.Read<ToolRes>(text)!;

        Assert.Equal(kind, tool.Type);
        Assert.Equal(teeth, (tool.Meta as SawRes)?.Teeth);
    }

    [Fact]
    public void A_second_read_reuses_the_parameters()
    {
        var tool = JsonRecord.Read<ToolRes>("""{"_v":"{\"Teeth\":3,\"Name\":\"old\"}","_t":"Saw","Enable":false}""")!;
        var meta = (SawRes)tool.Meta!;

        JsonRecord.Overwrite(tool, """{"_v":"{\"Teeth\":4}","_t":"Saw"}""");

        Assert.Same(meta, tool.Meta);
        // Name is not in the second text and keeps its old value, as does Enable.
        Assert.Equal((4, "old", false), (meta.Teeth, meta.Name, tool.Enable));
    }

    [Fact]
    public void Changing_the_type_keeps_parameters_of_the_same_name()
    {
        var tool = new ToolRes();
        tool.SetType(typeof(Saw));
        var saw = Assert.IsType<SawRes>(tool.Meta);
        saw.Name = "mine";
        // Setting the same type again must not replace the parameters, or edits would be lost.
        tool.SetType(typeof(Saw));
        Assert.Same(saw, tool.Meta);

        tool.SetType(typeof(Hammer));
        // Name exists in both classes and is copied. Weight has no counterpart in SawRes and keeps
        // its default of 5.
        Assert.Equal(("mine", 5), (((HammerRes)tool.Meta!).Name, ((HammerRes)tool.Meta).Weight));

        tool.SetType(null);
        Assert.Null(tool.Meta);
    }

    public enum Shape { Line, Saw, Hammer }

    public class ShapeRes : SerializableEnumMeta<Shape>
    {
        public bool Filled;

        public override Type? GetMetaType(Shape type) => type switch
        {
            Shape.Saw => typeof(SawRes),
            Shape.Hammer => typeof(HammerRes),
            _ => null,
        };
    }

    [Fact]
    public void Types_can_be_enumeration_values()
    {
        var shape = JsonRecord.Read<ShapeRes>("""{"_v":"{\"Name\":\"a\"}","Type":1,"Filled":true}""")!;
        Assert.Equal(("a", 20), (((SawRes)shape.Meta!).Name, ((SawRes)shape.Meta).Teeth));
        Assert.Equal("""{"_v":"{\"Teeth\":20,\"Name\":\"a\"}","Type":1,"Filled":true}""", JsonRecord.Write(shape));

        var saw = shape.Meta;
        shape.SetType((int)Shape.Saw);
        Assert.Same(saw, shape.Meta);

        shape.SetType((int)Shape.Hammer);
        // Unlike in ToolRes, the name "a" is not carried over to the new parameters.
        Assert.Equal("none", ((HammerRes)shape.Meta!).Name);

        shape.SetType((int)Shape.Line);
        Assert.Null(shape.Meta);
        // Without a stored type the value is Line, the first one, which has no parameters.
        Assert.Null(JsonRecord.Read<ShapeRes>("{}")!.Meta);
    }

    [Fact]
    public void A_type_can_have_a_list_of_parameter_records()
    {
        var list = JsonRecord.Read<SerializableMetaArray>("""{"_v":"[{},{}]","_t":"Rope"}""")!;

        Assert.Equal(2, Assert.IsType<Rope[]>(list.Meta).Length);
        Assert.Equal("""{"_v":"[{},{}]","_t":"Rope"}""", JsonRecord.Write(list));

        list.SetType(typeof(Saw));
        // The new array has the length of the old one, with elements of the new type.
        Assert.Equal(2, Assert.IsType<Saw[]>(list.Meta).Length);
        list.SetType(null);
        Assert.Null(list.Meta);
        // A type without parameters gives an empty array, while no type gives null.
        Assert.Empty(JsonRecord.Read<SerializableMetaArray>("""{"_t":"Rope"}""")!.Meta!);
    }
}
