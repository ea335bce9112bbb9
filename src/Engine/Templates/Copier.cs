using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Skirmish.Engine;

/// <summary>
/// Copies a tree with all its template fields. References into the tree lead into the copy, those to anything else stay.
/// </summary>
internal sealed class Copier
{
    private static readonly ConcurrentDictionary<Type, bool> Plain = new();

    private readonly List<(EngineObject From, EngineObject To)> _copied = [];

    public void Add(EngineObject from, EngineObject to)
    {
        from.Twin = to;
        _copied.Add((from, to));
    }

    /// <summary>When all have their copies, the fields can follow.</summary>
    public void Finish()
    {
        foreach (var (from, to) in _copied)
        {
            if (from is Component)
                Fill(from, to);
        }
        foreach (var (from, _) in _copied)
            from.Twin = null;
    }

    private void Fill(object from, object to)
    {
        foreach (var (_, field, _) in TemplateField.Of(from.GetType()))
        {
            var value = field.GetValue(from);
            if (!IsPlain(field.FieldType))
                value = Copy(value, field.GetValue(to));
            // What cannot be replaced is filled where it is.
            if (!field.IsInitOnly)
                field.SetValue(to, value);
        }
    }

    /// <summary>The copy of a value, or what stands there already when the value is nothing that copies take over.</summary>
    private object? Copy(object? value, object? there)
    {
        switch (value)
        {
            case null:
                return null;
            case EngineObject o:
                return o.Twin is { } twin ? twin : o;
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
            return there;

        there ??= Activator.CreateInstance(type)!;
        Fill(value, there);
        return there;
    }

    private void CopyItems(Array items)
    {
        for (var i = 0; i < items.Length; i++)
            items.SetValue(Copy(items.GetValue(i), null), i);
    }

    /// <summary>True for texts, curves, and values that refer to nothing else.</summary>
    private static bool IsPlain(Type type) => Plain.GetOrAdd(type, static type =>
        type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(AnimationCurve)
        || (type.IsValueType && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .All(field => IsPlain(field.FieldType))));
}
