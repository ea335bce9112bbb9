namespace Skirmish.ContentBuilder;

/// <summary>The class of a record file, and the path under which the game loads the packed record.</summary>
public sealed record RecordClass(Type Class, string Id, bool Shared, string Path)
{
    /// <summary>Returns null if no class stores its records in this folder.</summary>
    public static RecordClass? Of(SourceFile file)
    {
        foreach (var type in TypeFactory.GetTypes(typeof(ResMetaSingletonAttribute)))
        {
            var path = ResourceConfigAttribute.GetResouceKey(type);
            if (path != null && System.IO.Path.ChangeExtension(path, null) is var key && (key == file.Key || key == $"Metas/{file.Key}"))
                return new(type, "", Shared: false, path);
        }
        if (file.Key.Split('/') is not [var folder, var id])
            return null;

        foreach (var type in TypeFactory.GetTypes(typeof(ResourceAttribute)))
        {
            var resource = type.GetFirstAttr<ResourceAttribute>(inherit: true)!;
            if (resource.ResFolderName.EndsWith("/" + folder, StringComparison.Ordinal))
                return new(type, id, resource.StoregeType == ResStorageType.Resources, $"{resource.ResFolderName}/{id}{resource.Suffix}");
        }
        return null;
    }
}
