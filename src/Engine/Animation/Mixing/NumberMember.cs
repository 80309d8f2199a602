using System.Collections.Concurrent;
using System.Linq.Expressions;

namespace Korvalo.Engine.Animation.Mixing;

/// <summary>Reads and sets a number of an object by the name of a member, "alpha", or of a part of it, "colour.a".</summary>
internal sealed record NumberMember(Func<object, float> Get, Action<object, float> Set)
{
    private static readonly ConcurrentDictionary<(Type Type, string Path), NumberMember?> Known = [];

    /// <summary>None if the type has no such number. Made once for each, and quick from then on.</summary>
    public static NumberMember? Find(Type type, string path) =>
        Known.GetOrAdd((type, path), static key => Create(key.Type, key.Path.Split('.')));

    private static NumberMember? Create(Type type, string[] names)
    {
        ParameterExpression owner = Expression.Parameter(typeof(object));
        ParameterExpression number = Expression.Parameter(typeof(float));
        try
        {
            MemberExpression member = Expression.PropertyOrField(Expression.Convert(owner, type), names[0]);
            bool hasPart = names.Length > 1;
            Expression read = ToNumber(hasPart ? Expression.PropertyOrField(member, names[1]) : member);
            Expression write = hasPart ? SetPart(member, names[1], number) : Expression.Assign(member, FromNumber(number, member.Type));
            return new NumberMember(
                Expression.Lambda<Func<object, float>>(read, owner).Compile(),
                Expression.Lambda<Action<object, float>>(write, owner, number).Compile());
        }
        catch (Exception exception) when (exception is ArgumentException or InvalidOperationException)
        {
            return null;
        }
    }

    /// <summary>A part is changed in a copy, which then takes the place of the whole.</summary>
    private static BlockExpression SetPart(MemberExpression whole, string part, ParameterExpression number)
    {
        ParameterExpression copy = Expression.Variable(whole.Type);
        MemberExpression place = Expression.PropertyOrField(copy, part);
        Expression change = Expression.Assign(place, FromNumber(number, place.Type));
        return Expression.Block([copy], Expression.Assign(copy, whole), change, Expression.Assign(whole, copy));
    }

    /// <summary>A vector is as large as its first part.</summary>
    private static Expression ToNumber(Expression value)
    {
        if (value.Type == typeof(bool)) return Expression.Condition(value, Expression.Constant(1f), Expression.Constant(0f));
        return value.Type.IsPrimitive ? Expression.Convert(value, typeof(float)) : Expression.PropertyOrField(value, "X");
    }

    private static Expression FromNumber(ParameterExpression number, Type type)
    {
        if (type == typeof(bool)) return Expression.GreaterThan(number, Expression.Constant(0.5f));
        if (type.IsPrimitive) return Expression.Convert(number, type);
        return Expression.New(type.GetConstructor([typeof(float)]) ?? throw new ArgumentException($"{type} is no number."), number);
    }
}
