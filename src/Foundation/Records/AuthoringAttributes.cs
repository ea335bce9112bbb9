using System.Collections;

namespace Skirmish.Foundation;

// Attributes that describe the fields of records, mainly for validation and editors.

/// <summary>A record with its own validation rules.</summary>
public interface ICheckedRecord
{
    IEnumerable<string> FindProblems();
}

/// <summary>Marks a field that only exists in the source files. The build converts it to other fields, which are stored.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>Marks the id of a record of the given class, or a list of ids.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ResIdAttribute(Type t, bool canSelect = true) : Attribute
{
    public Type ResType { get; } = t;
    public ResourceAttribute? ResAttr { get; } = t.GetFirstAttr<ResourceAttribute>(inherit: true);
    public bool CanSelect { get; } = canSelect;
}

/// <summary>
/// Marks the key of a localized text with this prefix. For a number, the prefix is a format for the whole key:
/// <c>[TextKey("Entity_{0}_Name")]</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class TextKeyAttribute(string prefix = "") : Attribute
{
    public string Prefix { get; } = prefix;
}

/// <summary>Marks the name of a class that is registered under this key.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Parameter)]
public sealed class TypeSelectorAttribute(Type key) : Attribute
{
    public Type TypeKey { get; } = key;
}

/// <summary>Marks the name of a file in this folder, without its extension.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AssetPathAttribute(string dir, string ext) : Attribute
{
    public string RootDir { get; } = dir;
    public string Extension { get; } = ext;
}

/// <summary>Marks the id of an entry that belongs to a list in a record. In the class of the entry, it is the entry's own id.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EntryIdAttribute(Type entry) : Attribute
{
    public Type Entry { get; } = entry;
}

/// <summary>Marks the name of an animation.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AnimationNameAttribute : Attribute;

/// <summary>Marks a position on the map, or a list of grid cells. The build checks that they are within the playable area.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class MapPlaceAttribute : Attribute
{
    /// <summary>If true, positions outside of the playable area are valid too.</summary>
    public bool AllowOutside { get; set; }
}

/// <summary>Marks the path of a node in the templates, or a list of paths. A path consists of names joined by slashes.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NodePathAttribute : Attribute;

/// <summary>
/// Marks the number that a tutorial uses to find a node. In a boolean field, <c>true</c> refers to the node with the number 0.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GuideMarkAttribute : Attribute;

/// <summary>Marks a number that contains flags.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class BitFlagPropertyAttribute(int bitCount) : Attribute
{
    public int BitCount { get; } = bitCount;
}

/// <summary>Marks the editor of a record class.</summary>
public sealed class ResEditorAttribute(Type t) : TypeRegisterAttribute
{
    public Type ResType { get; } = t;
}

/// <summary>Describes how editors show a member, which is given by its name or by an enum value with that name.</summary>
[AttributeUsage(AttributeTargets.All, AllowMultiple = true)]
public sealed class MemberDrawerAttribute(object member, Type? showType = null, string displayName = "", string tooltips = "") : Attribute
{
    public string MemberName { get; } = member.ToString()!;
    public Type? ShowType { get; } = showType;
    public string DisplayName { get; } = displayName;
    public string Tooltips { get; } = tooltips;
}

/// <summary>The display name of a class or member.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class ShowNameAttribute(string name, bool localized = false) : Attribute
{
    public string Name { get; } = name;
    public bool Localized { get; } = localized;

    public string GetName() => Localized && Texts.Get(Name) is { Length: > 0 } text ? text : Name;
}

/// <summary>The display name of list elements. It contains a placeholder for the index.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ElementShowNameAttribute(string name, int showOffset = 0) : Attribute
{
    public string Name { get; } = name;
    public int ShowOffset { get; } = showOffset;

    public string GetShowName(int idx) => string.Format(Name, idx + ShowOffset);
}

/// <summary>Editors show the members side by side.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class HorizontalMemberLayoutAttribute : Attribute;

/// <summary>
/// The field is only relevant if another one has one of these values. With "!" before the name: none of these values.
/// </summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class DependonMemeberAttribute(string memberName, params object[] validValues) : Attribute
{
    public string MemberName { get; } = memberName.StartsWith('!') ? memberName[1..] : memberName;
    public object[] Values { get; } = validValues;
    public bool Valid { get; } = !memberName.StartsWith('!');

    /// <summary>For a list, the number of its elements is checked.</summary>
    public bool Check(object? val) => Values.Contains(val is IList list ? list.Count : val) == Valid;
}
