using System.Collections.Concurrent;
using System.Reflection;

namespace Skirmish.Foundation;

/// <summary>
/// Finds the classes that carry a <see cref="TypeRegisterAttribute"/>, by key or by short name, and creates them.
/// A program names the rooms to look into in its first line: <c>TypeFactory.Use("Battle", "Client")</c>.
/// </summary>
public static class TypeFactory
{
    private static readonly List<string> Rooms = [];
    private static readonly Lazy<Registry> Found = new(() => new Registry(Rooms));
    private static readonly ConcurrentDictionary<Type, Func<object>> CreatorTable = new();

    public static void Use(params ReadOnlySpan<string> rooms)
    {
        if (Found.IsValueCreated)
            throw new InvalidOperationException("The registry has answered already: name the rooms first.");

        Rooms.AddRange(rooms);
    }

    /// <summary>The classes registered under a key. Every machine gets them in the same order.</summary>
    public static Type[] GetTypes(Type key) => Found.Value.ByKey.GetValueOrDefault(key, Type.EmptyTypes);

    public static Type[] GetTypes(string keyName) =>
        GetTypes(GetTypeByName(keyName) ?? throw new ArgumentException($"No registered class is called '{keyName}'."));

    public static Type? GetTypeByName(string? typeName) =>
        string.IsNullOrEmpty(typeName) ? null : Found.Value.ByName.GetValueOrDefault(typeName);

    /// <summary>Objects of this class come from the function instead of the default constructor.</summary>
    public static void RegisterCreator(Type type, Func<object> creator) => CreatorTable[type] = creator;

    public static object? CreateInstance(string? typeName) => CreateInstance(GetTypeByName(typeName));

    public static object? CreateInstance(Type? type)
    {
        if (type is null)
            return null;

        return CreatorTable.TryGetValue(type, out var create) ? create() : Activator.CreateInstance(type);
    }

    private sealed class Registry
    {
        public readonly Dictionary<string, Type> ByName = [];
        public readonly Dictionary<Type, Type[]> ByKey = [];

        public Registry(List<string> rooms)
        {
            if (rooms.Count == 0)
                throw new InvalidOperationException("No rooms were named: the program has to begin with TypeFactory.Use(...).");

            // The order of classes in a module differs between builds, the order of their names does not.
            var types = rooms.Distinct()
                .SelectMany(room => Assembly.Load("Skirmish." + room).GetTypes())
                .Where(type => type is { IsAbstract: false, IsInterface: false, IsGenericTypeDefinition: false })
                .Where(type => type.IsDefined(typeof(TypeRegisterAttribute), inherit: true))
                .OrderBy(type => type.FullName, StringComparer.Ordinal);

            var lists = new Dictionary<Type, List<Type>>();
            foreach (var type in types)
                Register(type, lists);
            foreach (var (key, list) in lists)
                ByKey[key] = [.. list];
        }

        private void Register(Type type, Dictionary<Type, List<Type>> lists)
        {
            foreach (var mark in type.GetCustomAttributes<TypeRegisterAttribute>(inherit: true))
            {
                ByName[type.Name] = type;
                if (type == mark.IgnoreType)
                    continue;

                mark.OwnerType = type;
                if (!lists.TryGetValue(mark.RegisterKey, out var list))
                    lists[mark.RegisterKey] = list = [];
                list.Add(type);
            }
        }
    }
}
