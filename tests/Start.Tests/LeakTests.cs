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
            from current in CountHandlers()
            let previousCount = Math.Max(first.GetValueOrDefault(current.Key), second.GetValueOrDefault(current.Key))
            where current.Value > previousCount
            select $"{current.Key}: {current.Value} instead of {previousCount}");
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
        var counts = new SortedDictionary<string, int>(StringComparer.Ordinal);
        for (var (tasks, task) = (0, Get(Scheduler.Instance, "_taskList")); task != null; task = Get(task, "Next"))
            counts["tasks"] = ++tasks;
        var types = AppDomain.CurrentDomain.GetAssemblies()
            .Where(assembly => assembly.GetName().Name is "Skirmish.Client" or "Skirmish.Lobby" or "Skirmish.Screens")
            .SelectMany(assembly => assembly.GetTypes()).Where(type => !type.Name.Contains('<') && !type.ContainsGenericParameters);
        foreach (var type in types)
        {
            for (var declaringType = type; declaringType != null && declaringType != typeof(object); declaringType = declaringType.BaseType)
            {
                foreach (var field in declaringType.GetFields(Own | BindingFlags.Static)
                    .Where(field => !field.IsLiteral && !field.Name.Contains("__")))
                {
                    var value = field.GetValue(null);
                    Count($"{declaringType.Name}.{field.Name}", value);
                    if (value != null && value.GetType() == type)
                        CountIn(type, value);
                }
            }
        }
        return counts;

        void CountIn(Type type, object instance)
        {
            for (var declaringType = type; declaringType != null && declaringType != typeof(object); declaringType = declaringType.BaseType)
                foreach (var field in declaringType.GetFields(Own | BindingFlags.Instance))
                    Count($"{type.Name}.{field.Name}", field.GetValue(instance));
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
                counts[name] = count;
        }
    }

    private static object? Get(object instance, string name)
    {
        for (var declaringType = instance.GetType(); declaringType != null; declaringType = declaringType.BaseType)
        {
            if (declaringType.GetField(name, Own | BindingFlags.Instance) is { } field)
                return field.GetValue(instance);
            if (declaringType.GetProperty(name, Own | BindingFlags.Instance) is { } property)
                return property.GetValue(instance);
        }
        throw new MissingMemberException(name);
    }
}
