using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Skirmish.Foundation;

/// <summary>
/// Serializes records as JSON. When reading, fields that are missing in the text keep their value, nested records are updated, and
/// lists are replaced.
/// </summary>
public static class JsonRecord
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> FieldTable = new();

    private static readonly JsonSerializerOptions Options = new()
    {
        TypeInfoResolver = new StoredFields(),
        PreferredObjectCreationHandling = JsonObjectCreationHandling.Populate,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    // The existing record to fill instead of creating a new one.
    [ThreadStatic] private static object? _target;

    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), Options);

    /// <summary>Returns null if the text is empty.</summary>
    public static T? Read<T>(string? text) => (T?)Read(typeof(T), text);

    public static object? Read(Type type, string? text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return null;

        try
        {
            return JsonSerializer.Deserialize(text, type, Options);
        }
        catch (JsonException e)
        {
            throw new JsonException($"{type.Name} {e.Path}: {e.Message}", e);
        }
    }

    /// <summary>Updates the record with the fields in the text. Other fields do not change.</summary>
    public static void Overwrite(object record, string? text)
    {
        _target = record;
        try
        {
            Read(record.GetType(), text);
        }
        finally
        {
            _target = null;
        }
    }

    /// <summary>The serialized fields, in the order of declaration. Those of base classes come first.</summary>
    public static FieldInfo[] Fields(Type type) => FieldTable.GetOrAdd(type, static type =>
    {
        var declared = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            .Where(IsStored)
            .OrderBy(field => field.MetadataToken);
        return type.BaseType is { } baseType ? [.. Fields(baseType), .. declared] : [.. declared];
    });

    private static bool IsStored(FieldInfo field)
    {
        if (!field.IsPublic)
            return field.IsDefined(typeof(StoredAttribute));

        var type = field.FieldType;
        return !field.IsInitOnly && !field.IsDefined(typeof(NotStoredAttribute)) && !typeof(Delegate).IsAssignableFrom(type)
            && !(type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>));
    }

    private static object? TakeTarget(Type type)
    {
        if (_target?.GetType() != type)
            return null;

        var target = _target;
        _target = null;
        return target;
    }

    /// <summary>
    /// Describes the serialized fields only. Inspecting all members of all records would make the game's start 10% slower.
    /// </summary>
    private sealed class StoredFields : DefaultJsonTypeInfoResolver
    {
        public override JsonTypeInfo GetTypeInfo(Type type, JsonSerializerOptions options)
        {
            var info = JsonTypeInfo.CreateJsonTypeInfo(type, options);
            if (info.Kind != JsonTypeInfoKind.Object)
                return info.Kind == JsonTypeInfoKind.None ? info : base.GetTypeInfo(type, options);

            info.CreateObject = () => TakeTarget(type) ?? Activator.CreateInstance(type)!;
            foreach (var field in Fields(type))
                info.Properties.Add(Describe(field, info));
            if (typeof(IRecordHooks).IsAssignableFrom(type))
            {
                info.OnSerializing = record => ((IRecordHooks)record).OnBeforeSerialize();
                info.OnDeserialized = record => ((IRecordHooks)record).OnAfterDeserialize();
            }
            return info;
        }

        // Enums are handled as numbers, because compiling a converter for each enum type takes time.
        private static JsonPropertyInfo Describe(FieldInfo field, JsonTypeInfo info)
        {
            var type = field.FieldType;
            var property = info.CreateJsonPropertyInfo(type.IsEnum ? type.GetEnumUnderlyingType() : type, field.Name);
            property.Get = field.GetValue;
            property.Set = field.SetValue;
            if (typeof(IEnumerable).IsAssignableFrom(type))
                property.ObjectCreationHandling = JsonObjectCreationHandling.Replace;
            return property;
        }
    }
}
