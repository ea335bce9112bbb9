using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Battle;

/// <content>Units that may be gone or dead.</content>
public static partial class Extension
{
    public static bool IsLiving([NotNullWhen(true)] this ComGameUnit? unit) => unit.IsValidCom() && unit.IsAlive;
}
