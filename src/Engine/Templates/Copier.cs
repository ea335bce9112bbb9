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

    private readonly Dictionary<EngineObject, EngineObject> _copies = [];
    private readonly List<(Component From, Component To)> _components = [];

    public void Add(EngineObject from, EngineObject to)
    {
        _copies.Add(from, to);
        if (from is Component component)
            _components.Add((component, (Component)to));
    }

    public void FillComponents()
    {
        foreach (var (from, to) in _components)
            Fill(from, to);
    }

    private void Fill(object from, object to)
    {
        foreach (var field in TemplateField.Of(from.GetType()))
            field.Field.SetValue(to, Copy(field.Field.GetValue(from), field.Field.GetValue(to)));
    }

    /// <summary>The copy of a value, or what stands there already when the value is nothing that copies take over.</summary>
    private object? Copy(object? value, object? there)
    {
        switch (value)
        {
            case null:
                return null;
            case EngineObject o:
                return _copies.GetValueOrDefault(o, o);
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

    /// <summary>True for texts and for values that refer to nothing else.</summary>
    private static bool IsPlain(Type type) => Plain.GetOrAdd(type, static type =>
        type.IsPrimitive || type.IsEnum || type == typeof(string)
        || (type.IsValueType && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .All(field => IsPlain(field.FieldType))));
}
