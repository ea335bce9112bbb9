using System.Reflection;

namespace Skirmish.Foundation;

public static class AttributeExt
{
    public static A? GetFirstAttr<A>(this MemberInfo member, bool inherit) where A : Attribute =>
        member.GetCustomAttributes<A>(inherit).FirstOrDefault();

    public static bool HasAttr<A>(this MemberInfo member, bool inherit) where A : Attribute =>
        member.IsDefined(typeof(A), inherit);

    /// <summary>The display name of the class or member. Its own name if there is none.</summary>
    public static string GetShowName(this MemberInfo member) =>
        member.GetFirstAttr<ShowNameAttribute>(inherit: true)?.GetName() ?? member.Name;
}
