using System.Text.Json;
using System.Text.Json.Serialization;

namespace Skirmish.Foundation;

/// <summary>A dictionary that is serialized as a list of keys and a list of values.</summary>
[JsonConverter(typeof(SerializableDictConverter))]
public class SerializableDict<K, V> : Dictionary<K, V> where K : notnull;

internal sealed class SerializableDictConverter : JsonConverterFactory
{
    public override bool CanConvert(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(SerializableDict<,>);

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<,>).MakeGenericType(type.GetGenericArguments()))!;

    private sealed class Stored<K, V>
    {
        public List<K> _keys = [];
        public List<V> _values = [];
    }

    private sealed class Converter<K, V> : JsonConverter<SerializableDict<K, V>> where K : notnull
    {
        public override SerializableDict<K, V> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var dict = new SerializableDict<K, V>();
            var stored = JsonSerializer.Deserialize<Stored<K, V>>(ref reader, options)!;
            foreach (var (key, value) in stored._keys.Zip(stored._values))
                dict.Add(key, value);
            return dict;
        }

        public override void Write(Utf8JsonWriter writer, SerializableDict<K, V> dict, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, new Stored<K, V> { _keys = [.. dict.Keys], _values = [.. dict.Values] }, options);
    }
}
