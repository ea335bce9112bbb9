using System.Collections;

namespace Skirmish.Foundation;

// What record fields say about themselves to the tools that check and edit records. The game itself never asks.

/// <summary>A record that can tell what is wrong with it beyond the type and range of each field.</summary>
public interface ICheckedRecord
{
    IEnumerable<string> FindProblems();
}

/// <summary>The field is written by authors although the record's hooks store it in another form.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>The number, or each number of the list, is the id of a record of this class.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ResIdAttribute(Type t, bool canSelect = true) : Attribute
{
    public Type ResType { get; } = t;
    public ResourceAttribute? ResAttr { get; } = t.GetFirstAttr<ResourceAttribute>(inherit: true);
    public bool CanSelect { get; } = canSelect;
}

/// <summary>
/// The text is the key of a localized text that begins with the prefix. On a number, the prefix is the whole key with a place
/// for the number: <c>[TextKey("Entity_{0}_Name")]</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class TextKeyAttribute(string prefix = "") : Attribute
{
    public string Prefix { get; } = prefix;
}

/// <summary>The text is the name of a class registered under the key.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Parameter)]
public sealed class TypeSelectorAttribute(Type key) : Attribute
{
    public Type TypeKey { get; } = key;
}

/// <summary>The text or number is the name of a file in this folder, with this ending.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AssetPathAttribute(string dir, string ext) : Attribute
{
    public string RootDir { get; } = dir;
    public string Extension { get; } = ext;
}

/// <summary>The number is the id of an entry of this class, in a list of some record. On the entry itself, it is its own.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EntryIdAttribute(Type entry) : Attribute
{
    public Type Entry { get; } = entry;
}

/// <summary>The text is the name of an animation, which some rig has.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AnimationNameAttribute : Attribute;

/// <summary>The place, or each cell of the list, lies on the map that the record describes.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class MapPlaceAttribute : Attribute
{
    /// <summary>Or on the ground around it, which nobody enters.</summary>
    public bool Around { get; set; }
}

/// <summary>The text is the path of a node, or each text of the list: names from templates, joined by slashes.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NodePathAttribute : Attribute;

/// <summary>The number is that of a mark which a node bears for this guide. On a switch, it is the mark 0.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GuideMarkAttribute : Attribute;

/// <summary>The number is a set of flags.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class BitFlagPropertyAttribute(int bitCount) : Attribute
{
    public int BitCount { get; } = bitCount;
}

/// <summary>The class edits records of another class.</summary>
public sealed class ResEditorAttribute(Type t) : TypeRegisterAttribute
{
    public Type ResType { get; } = t;
}

/// <summary>How a member, given by its name or by an enumeration value of that name, is shown.</summary>
[AttributeUsage(AttributeTargets.All, AllowMultiple = true)]
public sealed class MemberDrawerAttribute(object member, Type? showType = null, string displayName = "", string tooltips = "") : Attribute
{
    public string MemberName { get; } = member.ToString()!;
    public Type? ShowType { get; } = showType;
    public string DisplayName { get; } = displayName;
    public string Tooltips { get; } = tooltips;
}

/// <summary>What a class or member is called on the screen.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class ShowNameAttribute(string name, bool localized = false) : Attribute
{
    public string Name { get; } = name;
    public bool Localized { get; } = localized;

    public string GetName() => Localized && Texts.Get(Name) is { Length: > 0 } text ? text : Name;
}

/// <summary>What the elements of a list are called; the name holds one place for their number.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ElementShowNameAttribute(string name, int showOffset = 0) : Attribute
{
    public string Name { get; } = name;
    public int ShowOffset { get; } = showOffset;

    public string GetShowName(int idx) => string.Format(Name, idx + ShowOffset);
}

/// <summary>The members of the class stand side by side.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class HorizontalMemberLayoutAttribute : Attribute;

/// <summary>The member matters only while another has one of these values or, with "!" before its name, none of them.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class DependonMemeberAttribute(string memberName, params object[] validValues) : Attribute
{
    public string MemberName { get; } = memberName.StartsWith('!') ? memberName[1..] : memberName;
    public object[] Values { get; } = validValues;
    public bool Valid { get; } = !memberName.StartsWith('!');

    /// <summary>A list stands for the number of its elements.</summary>
    public bool Check(object? val) => Values.Contains(val is IList list ? list.Count : val) == Valid;
}
