namespace Skirmish.Battle;

/// <summary>Questions about component classes, for checks of the records.</summary>
public static class ComHelper
{
    /// <summary>All classes that the class and its bases require, each once.</summary>
    public static List<Type> GetCompoentRequirements(Type? t) => throw new NotSupportedException("ComHelper.GetCompoentRequirements");

    /// <summary>The ancestor that derives directly from <see cref="ComBase"/>.</summary>
    public static Type GetBaseComType(Type t) => throw new NotSupportedException("ComHelper.GetBaseComType");
}
