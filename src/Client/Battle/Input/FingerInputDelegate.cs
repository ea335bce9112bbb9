namespace Skirmish.Client;

/// <summary>Checks whether a new touch is meant for the battle and not for a widget.</summary>
public static class FingerInputDelegate
{
    public static bool CanBegin(Pointer pointer) => !UISystem.HasInstance || (!pointer.Over && !Focus.Node);
}
