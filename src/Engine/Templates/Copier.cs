using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Skirmish.Engine;

/// <summary>
/// Copies a tree, including all template fields. References to objects in the tree are replaced by references to their copies.
/// </summary>
internal sealed class Copier
{
    private static readonly ConcurrentDictionary<Type, bool> Plain = new();

    private readonly List<(EngineObject From, EngineObject To)> _copied = [];

    public void Add(EngineObject from, EngineObject to)
    {
        from.CurrentCopy = to;
        _copied.Add((from, to));
    }

    /// <summary>Copies the fields, after all objects were created.</summary>
    public void Finish()
    {
        foreach (var (from, to) in _copied)
        {
            if (from is Component)
                CopyFields(from, to);
        }
        foreach (var (from, _) in _copied)
            from.CurrentCopy = null;
    }

    private void CopyFields(object from, object to)
    {
        foreach (var (_, field, _) in TemplateField.Of(from.GetType()))
        {
            var value = field.GetValue(from);
            if (!IsPlain(field.FieldType))
                value = Copy(value, field.GetValue(to));
            // Read-only fields are updated in place.
            if (!field.IsInitOnly)
                field.SetValue(to, value);
        }
    }

    /// <summary>Returns a copy of the value, or the existing value if it is of a type that is not copied.</summary>
    private object? Copy(object? value, object? existing)
    {
        switch (value)
        {
            case null:
                return null;
            case EngineObject o:
                return o.CurrentCopy is { } existingCopy ? existingCopy : o;
            case Array array:
                var items = (Array)array.Clone();
                if (!IsPlain(array.GetType().GetElementType()!))
                    CopyItems(items);
                return items;
            case IList list when value.GetType().IsGenericType:
                var copy = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (var item in list)
                    copy.Add(Copy(item, null));
                return copy;
        }

        var type = value.GetType();
        if (IsPlain(type))
            return value;
        if (!type.IsValueType && !type.IsDefined(typeof(TemplatePartAttribute)))
            return existing;

        existing ??= Activator.CreateInstance(type)!;
        CopyFields(value, existing);
        return existing;
    }

    private void CopyItems(Array items)
    {
        for (var i = 0; i < items.Length; i++)
            items.SetValue(Copy(items.GetValue(i), null), i);
    }

    /// <summary>True if copies can share the value: strings, curves, and value types that contain nothing else.</summary>
    private static bool IsPlain(Type type) => Plain.GetOrAdd(type, static type =>
        type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(AnimationCurve)
        || (type.IsValueType && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .All(field => IsPlain(field.FieldType))));
}
