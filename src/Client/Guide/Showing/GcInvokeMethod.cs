using System.Reflection;

namespace Skirmish.Client;

/// <summary>Calls a method of a component. Only methods with the attribute [Control] are allowed, which templates may call, too.</summary>
public sealed class GcInvokeMethod : GuideAction<GcInvokeMethodMeta>
{
    private const BindingFlags AllMethods = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    protected override void Act()
    {
        var target = Utility.FindGoByPath(Meta.NodePath) is { } node
            ? node.Components.FirstOrDefault(component => component.GetType().Name == Meta.Com)
            : null;
        if (!target)
            return;
        var arguments = Array.ConvertAll(Meta.Params, ParseArgument);
        if (Array.Find(target.GetType().GetMethods(AllMethods), Matches) is { } method)
            method.Invoke(Meta.Static ? null : target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        else
            Log.Warning($"Guide {Guide.Id}: {Meta.Com} has no method {Meta.Method} that guides may call.");
    }

    private static object? ParseArgument(GcInvokeMethodParam param)
    {
        object? value = null;
        DataTypeUtil.ToObject(param.Val, param.Type, ref value);
        return value;
    }

    private bool Matches(MethodInfo method) =>
        method.Name == Meta.Method && method.IsStatic == Meta.Static && method.IsDefined(typeof(ControlAttribute))
        && method.GetParameters().Length == Meta.Params.Length;
}
