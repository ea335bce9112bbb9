using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;

namespace Skirmish.Battle;

/// <summary>
/// Validates every record that a battle can reach, starting with the map and the players' roles. An invalid record therefore stops the
/// loading with its name, instead of causing an error during the battle.
/// </summary>
public sealed class RecordValidator
{
    private static readonly ConcurrentDictionary<Type, Member[]> MemberTable = new();
    private static readonly ConcurrentDictionary<Type, Func<uint, object?>> FinderTable = new();

    private readonly HashSet<(Type Type, uint Id)> _seen = [];
    private readonly Queue<(string Name, object Record)> _queue = new();

    /// <summary>A field that contains the ids of other records, or nested records if <paramref name="RecordType"/> is null.</summary>
    private readonly record struct Member(FieldInfo Field, Type? RecordType);

    /// <exception cref="InvalidDataException">A record is invalid.</exception>
    public static void Check(GameCreateInfo info)
    {
        var validator = new RecordValidator();
        validator._queue.Enqueue(($"{nameof(MapConfig)} {info.MapConfig.ResId}", info.MapConfig));
        foreach (var player in info.PlayerDatas)
        {
            // Players with newer content may have roles that are unknown here. No entity is created for them.
            foreach (var role in player.ValidRoles.Where(role => GetRes<EntityRes>(role.Id) != null))
                validator.Enqueue($"player {player.ID}", typeof(EntityRes), role.Id);
        }

        while (validator._queue.TryDequeue(out var next))
            validator.Visit(next.Name, next.Record);
    }

    private void Visit(string name, object? value)
    {
        if (value is IEnumerable list)
        {
            foreach (var item in list)
                Visit(name, item);
            return;
        }

        if (value == null)
            return;

        foreach (var problem in RecordProblems.Find(value))
            throw new InvalidDataException($"{name}: {problem}");

        foreach (var (field, recordType) in MemberTable.GetOrAdd(value.GetType(), static type => [.. MembersOf(type)]))
        {
            if (recordType == null)
                Visit(name, field.GetValue(value));
            else if (field.GetValue(value) is IEnumerable<uint> ids)
                Enqueue(name, recordType, [.. ids]);
            else
                Enqueue(name, recordType, (uint)field.GetValue(value)!);
        }
    }

    /// <summary>Queues the records with these ids. An id of 0 stands for none.</summary>
    private void Enqueue(string referrer, Type type, params ReadOnlySpan<uint> ids)
    {
        foreach (var id in ids)
        {
            if (id == 0 || !_seen.Add((type, id)))
                continue;

            var name = $"{type.Name} {id}";
            _queue.Enqueue((name, Find(name, type, id) ?? throw new InvalidDataException($"{referrer}: there is no {name}")));
        }
    }

    private static object? Find(string name, Type type, uint id)
    {
        try
        {
            return FinderTable.GetOrAdd(type, static type => typeof(RecordValidator)
                .GetMethod(nameof(GetRes), BindingFlags.NonPublic | BindingFlags.Static)!
                .MakeGenericMethod(type)
                .CreateDelegate<Func<uint, object?>>())(id);
        }
        catch (JsonException e)
        {
            throw new InvalidDataException($"{name}: {e.Message}", e);
        }
    }

    private static object? GetRes<T>(uint id)
        where T : class => ResMetaManager<T>.Instance.GetRes(id);

    private static IEnumerable<Member> MembersOf(Type type)
    {
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            if (field.GetCustomAttribute<ResIdAttribute>() is { } id)
                yield return new(field, id.ResType);
            else if (ContainsRecords(field.FieldType))
                yield return new(field, null);
        }
    }

    /// <summary>
    /// Fields of type object contain settings, whose class depends on the record's type. Types of other assemblies contain no records.
    /// </summary>
    private static bool ContainsRecords(Type type)
    {
        if (type.IsArray)
            return ContainsRecords(type.GetElementType()!);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return ContainsRecords(type.GetGenericArguments()[0]);

        return type == typeof(object)
            || (type.Assembly == typeof(RecordValidator).Assembly && !type.IsEnum && !type.IsSubclassOf(typeof(Delegate)));
    }
}
