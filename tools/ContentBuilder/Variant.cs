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
        var other = new SourceFile(Path.Combine(folder, id + ".json"), $"{Path.GetDirectoryName(file.Key)}/{id}");
        if (other.FullPath == file.FullPath)
            problems.Add(file.Name, like.Line, "a record is like another one");
        else if (File.Exists(other.FullPath) && AuthoredValue.Read(other, problems) is { } read && Complete(other, read, problems) is { } whole)
        {
            whole.MoveTo(like.Line);
            return Merge(whole, value);
        }
        return null;
    }

    private static AuthoredValue Merge(AuthoredValue old, AuthoredValue value)
    {
        if (old.Kind == JsonTokenType.StartObject && value.Kind == JsonTokenType.StartObject)
            MergeMembers(old, value);
        else if (AreComponents(old) && AreComponents(value))
            MergeComponents(old, value);
        else
            return value;
        return old;
    }

    private static void MergeMembers(AuthoredValue old, AuthoredValue value)
    {
        foreach (var (name, member) in value.Members)
        {
            var at = old.Members.FindIndex(there => there.Name == name);
            if (at < 0)
                old.Members.Add((name, member));
            else
                old.Members[at] = (name, Merge(old.Members[at].Value, member));
        }
    }

    private static void MergeComponents(AuthoredValue old, AuthoredValue value)
    {
        foreach (var item in value.Items)
        {
            if (old.Items.Find(there => there.Members[0].Name == item.Members[0].Name) is { } same)
                MergeMembers(same, item);
            else
                old.Items.Add(item);
        }
    }

    /// <summary>
    /// True for a list of components: objects with a single member, the component's name, whose value are its parameters.
    /// </summary>
    private static bool AreComponents(AuthoredValue list) =>
        list.Kind == JsonTokenType.StartArray
        && list.Items.TrueForAll(item => item.Members is [{ Value.Kind: JsonTokenType.StartObject } member]
            && member.Name.StartsWith("Com", StringComparison.Ordinal));
}
