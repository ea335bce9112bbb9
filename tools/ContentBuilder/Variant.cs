using System.Text.Json;

namespace Skirmish.ContentBuilder;

/// <summary>
/// Completes a record with <c>"Like": 11</c>, which inherits from record 11 of the same folder. Objects are merged member by member, and
/// lists of components by component. All other values, including other lists, are replaced.
/// </summary>
internal static class Variant
{
    public const string Like = "Like";

    /// <summary>Returns the merged record. Returns null if the base does not exist, which is reported as a missing reference.</summary>
    public static AuthoredValue? Complete(SourceFile file, AuthoredValue value, Problems problems)
    {
        if (value.Find(Like) is not { } like)
            return value;

        value.Members.RemoveAll(member => member.Name == Like);
        var (folder, id) = (Path.GetDirectoryName(file.FullPath)!, like.Text);
        var baseFile = new SourceFile(Path.Combine(folder, id + ".json"), $"{Path.GetDirectoryName(file.Key)}/{id}");
        if (baseFile.FullPath == file.FullPath)
            problems.Add(file.Name, like.Line, "a record cannot inherit from itself");
        else if (File.Exists(baseFile.FullPath) && AuthoredValue.Read(baseFile, problems) is { } baseValue
            && Complete(baseFile, baseValue, problems) is { } inherited)
        {
            inherited.SetLine(like.Line);
            return Merge(inherited, value);
        }
        return null;
    }

    private static AuthoredValue Merge(AuthoredValue inherited, AuthoredValue value)
    {
        if (inherited.Kind == JsonTokenType.StartObject && value.Kind == JsonTokenType.StartObject)
            MergeMembers(inherited, value);
        else if (AreComponents(inherited) && AreComponents(value))
            MergeComponents(inherited, value);
        else
            return value;
        return inherited;
    }

    private static void MergeMembers(AuthoredValue inherited, AuthoredValue value)
    {
        foreach (var (name, member) in value.Members)
        {
            var index = inherited.Members.FindIndex(existing => existing.Name == name);
            if (index < 0)
                inherited.Members.Add((name, member));
            else
                inherited.Members[index] = (name, Merge(inherited.Members[index].Value, member));
        }
    }

    private static void MergeComponents(AuthoredValue inherited, AuthoredValue value)
    {
        foreach (var item in value.Items)
        {
            if (inherited.Items.Find(existing => existing.Members[0].Name == item.Members[0].Name) is { } inheritedComponent)
                MergeMembers(inheritedComponent, item);
            else
                inherited.Items.Add(item);
        }
    }

    /// <summary>
    /// True for a list of components: objects with a single member, which has the component's name and contains its parameters.
    /// </summary>
    private static bool AreComponents(AuthoredValue list) =>
        list.Kind == JsonTokenType.StartArray
        && list.Items.TrueForAll(item => item.Members is [{ Value.Kind: JsonTokenType.StartObject } member]
            && member.Name.StartsWith("Com", StringComparison.Ordinal));
}
