namespace Skirmish.Battle;

/// <summary>Serializes objects of different classes as pairs of class name and JSON.</summary>
internal static class DynMetaList
{
    public static string?[] Write(object?[] metas)
    {
        var stored = new string?[metas.Length * 2];
        for (var i = 0; i < metas.Length; i++)
        {
            if (metas[i] is not { } meta)
                continue;

            stored[2 * i] = meta.GetType().Name;
            stored[2 * i + 1] = JsonRecord.Write(meta);
        }

        return stored;
    }

    /// <summary>Objects of unknown classes become null.</summary>
    public static object?[] Read(string?[] stored)
    {
        var metas = new object?[stored.Length / 2];
        for (var i = 0; i < metas.Length; i++)
        {
            if (TypeFactory.GetTypeByName(stored[2 * i]) is { } type)
                metas[i] = JsonRecord.Read(type, stored[2 * i + 1]) ?? TypeFactory.CreateInstance(type);
        }

        return metas;
    }

    /// <summary>Creates one object for each class that the components of the record need. Existing objects are kept.</summary>
    public static object?[] Refresh(object?[] metas, EntityRes res)
    {
        var result = new List<object?>();
        foreach (var com in res.ComMetas)
        {
            foreach (var type in MetaHelper.GetDynMetaTypes(com.Type) ?? [])
                result.Add(Array.Find(metas, meta => meta?.GetType() == type) ?? TypeFactory.CreateInstance(type));
        }

        return [.. result];
    }
}
