using System.Reflection;

namespace Skirmish.Foundation;

public static class AttributeExt
{
    public static A? GetFirstAttr<A>(this MemberInfo member, bool inherit) where A : Attribute =>
        member.GetCustomAttributes<A>(inherit).FirstOrDefault();

    public static bool HasAttr<A>(this MemberInfo member, bool inherit) where A : Attribute =>
        member.IsDefined(typeof(A), inherit);
}
