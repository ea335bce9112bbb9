namespace Skirmish.Client;

/// <summary>
/// Says whether what a finger begins is meant for the world of the battle, and not for something on the screen.
/// </summary>
public static class FingerInputDelegate
{
    public static bool CanBegin(Pointer pointer) => !UISystem.HasInstance || (!pointer.Over && !Focus.Node);
}
