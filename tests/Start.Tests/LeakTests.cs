using System.Collections;
using System.Reflection;

namespace Skirmish.Client.Tests.Start;

/// <summary>Checks for leaks: repeated logins and battles must not leave event handlers or tasks behind.</summary>
public sealed class LeakTests : ServerTest
{
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic;

    [Fact]
    public void Repeated_sessions_do_not_leak_event_handlers()
    {
        EnterHall("Wick");
        PlayAndLogOut();
        var first = CountHandlers();
        PlayAndLogOut();
        var second = CountHandlers();
        PlayAndLogOut();
        Assert.Empty(
            from now in CountHandlers()
            let before = Math.Max(first.GetValueOrDefault(now.Key), second.GetValueOrDefault(now.Key))
            where now.Value > before
            select $"{now.Key}: {now.Value} instead of {before}");
    }

    private void PlayAndLogOut()
    {
        HallMainState.DontShowPopups = true;
        Press("Hall_Play");
        PlayBattle();
        Until(() => UIHallMain.HasInstance);
        OnlineState.ProcessLogout(platformLogout: true);
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        HallMainState.DontShowPopups = true;
        Press("Hall_Enter");
        Until(() => UIHallMain.HasInstance);
        HallState.ClosePopups();
        Frames(30);
    }

    // Counts the handlers and tasks of all singletons.
    private static SortedDictionary<string, int> CountHandlers()
    {
        var found = new SortedDictionary<string, int>(StringComparer.Ordinal) { ["slow motion"] = (int)(100 / Clock.Scale) };
        for (var (tasks, task) = (0, Get(Scheduler.Instance, "_taskList")); task != null; task = Get(task, "Next"))
            found["tasks"] = ++tasks;
        var types = AppDomain.CurrentDomain.GetAssemblies()
            .Where(assembly => assembly.GetName().Name is "Skirmish.Client" or "Skirmish.Lobby" or "Skirmish.Screens")
            .SelectMany(assembly => assembly.GetTypes()).Where(type => !type.Name.Contains('<') && !type.ContainsGenericParameters);
        foreach (var type in types)
        {
            for (var kind = type; kind != null && kind != typeof(object); kind = kind.BaseType)
            {
                foreach (var field in kind.GetFields(Own | BindingFlags.Static)
                    .Where(field => !field.IsLiteral && !field.Name.Contains("__")))
                {
                    var value = field.GetValue(null);
                    Count($"{kind.Name}.{field.Name}", value);
                    if (value != null && value.GetType() == type)
                        CountIn(type, value);
                }
            }
        }
        return found;

        void CountIn(Type type, object thing)
        {
            for (var kind = type; kind != null && kind != typeof(object); kind = kind.BaseType)
                foreach (var field in kind.GetFields(Own | BindingFlags.Instance))
                    Count($"{type.Name}.{field.Name}", field.GetValue(thing));
        }

        void Count(string name, object? value)
        {
            var count = value switch
            {
                Delegate handlers => handlers.GetInvocationList().Length,
                Signal signal => ((ICollection)Get(signal, "_handlers")!).Count,
                _ => value?.GetType() is { IsGenericType: true, Name: "Signal`1" } ? ((ICollection)Get(value, "_handlers")!).Count : 0,
            };
            if (count > 0)
                found[name] = count;
        }
    }

    private static object? Get(object thing, string name)
    {
        for (var kind = thing.GetType(); kind != null; kind = kind.BaseType)
        {
            if (kind.GetField(name, Own | BindingFlags.Instance) is { } field)
                return field.GetValue(thing);
            if (kind.GetProperty(name, Own | BindingFlags.Instance) is { } property)
                return property.GetValue(thing);
        }
        throw new MissingMemberException(name);
    }
}
