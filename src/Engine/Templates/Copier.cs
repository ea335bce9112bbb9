using System.Collections;
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Skirmish.Engine;

/// <summary>
/// Copies a tree with all its template fields. References into the tree lead into the copy, those to anything else stay.
/// </summary>
internal sealed class Copier
{
    private static readonly ConcurrentDictionary<Type, bool> Plain = new();
    private static readonly ConcurrentDictionary<Type, Action<Copier, object, object>> Fillers = new();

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

    private void Fill(object from, object to) => Fillers.GetOrAdd(from.GetType(), MakeFiller)(this, from, to);

    /// <summary>Pools copy whole trees while a battle runs, so the fields are copied by code made for their class.</summary>
    private static Action<Copier, object, object> MakeFiller(Type type)
    {
        var copy = ((Func<object?, object?, object?>)new Copier().Copy).Method;
        var (copier, from, to) = (Expression.Parameter(typeof(Copier)), Expression.Parameter(typeof(object)), Expression.Parameter(typeof(object)));
        var steps = new List<Expression> { Expression.Empty() };
        foreach (var (_, field, _) in TemplateField.Of(type))
        {
            var (source, target) = (FieldOf(from, type, field), FieldOf(to, type, field));
            Expression value = IsPlain(field.FieldType)
                ? source
                : Expression.Call(copier, copy, Expression.Convert(source, typeof(object)), Expression.Convert(target, typeof(object)));
            // What cannot be replaced is filled where it is.
            steps.Add(field.IsInitOnly ? value : Expression.Assign(target, Expression.Convert(value, field.FieldType)));
        }
        return Expression.Lambda<Action<Copier, object, object>>(Expression.Block(steps), copier, from, to).Compile();
    }

    private static MemberExpression FieldOf(Expression owner, Type type, FieldInfo field) =>
        Expression.Field(type.IsValueType ? Expression.Unbox(owner, type) : Expression.Convert(owner, type), field);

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
