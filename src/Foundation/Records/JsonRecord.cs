using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Skirmish.Foundation;

/// <summary>
/// Plain records as JSON text: their stored fields by name. Members missing from a text keep the value they have, records
/// inside the record are filled in place, lists are replaced as a whole.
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

    // The record that the reader shall fill instead of making a new one.
    [ThreadStatic] private static object? _target;

    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), Options);

    /// <summary>A new record, or null when the text is empty.</summary>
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

    /// <summary>Fills the record with what the text holds and leaves everything else as it is.</summary>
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

    /// <summary>The stored fields of a class, those of its base classes first, in the order of their declaration.</summary>
    public static FieldInfo[] Fields(Type type) => FieldTable.GetOrAdd(type, static type =>
    {
        var own = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            .Where(IsStored)
            .OrderBy(field => field.MetadataToken);
        return type.BaseType is { } baseType ? [.. Fields(baseType), .. own] : [.. own];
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

    /// <summary>Looks at nothing but the stored fields: at the game's start, all members of all records would take a tenth of the time.</summary>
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

        // Enums are numbers, and read as such: a reader for each kind of them would have to be compiled first.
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
