using System.Collections.Concurrent;
using System.Reflection;

namespace Skirmish.Foundation;

/// <summary>
/// Finds classes with a <see cref="TypeRegisterAttribute"/>, by key or by name, and creates instances. At its start, a program must
/// specify the assemblies to search: <c>TypeFactory.Use("Battle", "Client")</c>.
/// </summary>
public static class TypeFactory
{
    private static readonly List<string> Assemblies = [];
    private static readonly Lazy<Registry> LazyRegistry = new(() => new Registry(Assemblies));
    private static readonly ConcurrentDictionary<Type, Func<object>> CreatorTable = new();

    public static void Use(params ReadOnlySpan<string> assemblies)
    {
        if (LazyRegistry.IsValueCreated)
            throw new InvalidOperationException("The registry is already in use: specify the assemblies first.");

        Assemblies.AddRange(assemblies);
    }

    /// <summary>The classes that are registered under a key, in the same order on all machines.</summary>
    public static Type[] GetTypes(Type key) => LazyRegistry.Value.ByKey.GetValueOrDefault(key, Type.EmptyTypes);

    public static Type[] GetTypes(string keyName) =>
        GetTypes(GetTypeByName(keyName) ?? throw new ArgumentException($"No registered class is called '{keyName}'."));

    public static Type? GetTypeByName(string? typeName) =>
        string.IsNullOrEmpty(typeName) ? null : LazyRegistry.Value.ByName.GetValueOrDefault(typeName);

    /// <summary>Uses the function instead of the default constructor to create instances of this class.</summary>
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

        public Registry(List<string> assemblies)
        {
            if (assemblies.Count == 0)
                throw new InvalidOperationException("No assemblies were specified: call TypeFactory.Use(...) first.");

            // Sorted by name, because the order of types in an assembly can change with every build.
            var types = assemblies.Distinct()
                .SelectMany(assembly => Assembly.Load("Skirmish." + assembly).GetTypes())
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
            foreach (var attribute in type.GetCustomAttributes<TypeRegisterAttribute>(inherit: true))
            {
                ByName[type.Name] = type;
                if (type == attribute.IgnoreType)
                    continue;

                attribute.OwnerType = type;
                if (!lists.TryGetValue(attribute.RegisterKey, out var list))
                    lists[attribute.RegisterKey] = list = [];
                list.Add(type);
            }
        }
    }
}
