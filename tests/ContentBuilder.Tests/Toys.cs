/*
 * Declares small content types for the tests of the content builder. A ToyRes record brings
 * together many kinds of fields, with attributes that steer how they are stored and checked. Its
 * Parts list holds PartRes entries, which find their metadata class through a Part type, while
 * Notes turns its polymorphic list into one string.
 */
using System.ComponentModel.DataAnnotations;

namespace Skirmish.ContentBuilder.Tests;

public enum Finish { Bare, Painted }

[TypeRegister(typeof(Part), ignoreThisType: true)]
public abstract class Part;

[ResMeta(typeof(WheelRes))]
public class Wheel : Part;

public class Hook : Part;

/// <summary>
/// Shares WheelRes with Wheel but does not derive from Part, so the metadata class alone does not
/// tell which type is meant.
/// </summary>
[ResMeta(typeof(WheelRes))]
[TypeRegister]
public class Stranger;

public class WheelRes
{
    public long Radius = FixedMath.One;
    [FixedRad] public long Steering;
    public ShapeDefine? Shape;
}

public class PartRes : SerializableMeta
{
    public bool Enable = true;

    public override Type TypeKey => typeof(Part);

    public override Type? GetMetaType(Type? type) => MetaHelper.GetResMetaType(type);
}

/// <summary>Stored in another format than in the content folder.</summary>
public class Notes : IRecordHooks
{
    [NotStored, Authored] public Note[] All = [];
    [Stored] private string _text = "";

    /// <summary>
    /// Must run before the record is written: All is marked NotStored, so only this text carries
    /// the notes, each as its type name followed by its JSON.
    /// </summary>
    public void OnBeforeSerialize() => _text = string.Join("|", All.Select(note => note.GetType().Name + JsonRecord.Write(note)));

    public void OnAfterDeserialize() { }
}

[TypeRegister(typeof(Note), ignoreThisType: true)]
public abstract class Note;

public class LoudNote : Note
{
    public int Volume;
}

[Resource("Metas/ToyRes", ".json", false, ResStorageType.Resources)]
public class ToyRes : ICheckedRecord
{
    [TextKey("Toy_{0}_Name")] public uint ResId;
    public long Size = FixedMath.Half;
    [Range(1, 1000)] public int IntervalMs = 100;
    public ulong Mask;
    public Finish Finish;
    public Vector2d Place;
    public Color Paint;
    public List<PartRes> Parts = [];
    public Notes Notes = new();
    [ResId(typeof(ToyRes))] public uint[] Friends = [];
    [TextKey("Toy_")] public string Slogan = "";
    [TypeSelector(typeof(Part))] public string Spare = "";

    public IEnumerable<string> FindProblems()
    {
        // Matches only if the first part is a Hook; an empty list or a Hook in second place yields
        // no problem.
        if (Parts is [{ Type.Name: "Hook" }, ..])
            yield return "a hook needs something before it";
    }
}
