using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Battle;

/// <content>Extensions for units that may be null, destroyed or dead.</content>
public static partial class Extension
{
    public static bool IsLiving([NotNullWhen(true)] this ComGameUnit? unit) => unit.IsValidCom() && unit.IsAlive;
}
